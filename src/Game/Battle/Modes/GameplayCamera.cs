namespace Gameplay;

/// <summary>Controls the camera in battles. It only shakes if the player's settings allow it.</summary>
public static class GameplayCamera
{
    private const float BossFollowWeight = 0.5f;
    private const float CloseFollowSmoothness = 0.08f;
    private const float NormalSmoothness = 0.15f;
    private const float NORMAL_CAMERA_SIZE = 8.5f;
    private const float ZOOM_IN_CAMERA_SIZE = 12;
    private const float ZOOM_IN_SMALL_BOSS = 7;
    private const float CAMERA_SIZE_BIG_BOSS = 13;

    private static readonly CameraShake[] Shakes =
    [
        CameraShake.Tap, CameraShake.Hit, CameraShake.Blast, CameraShake.Slam, CameraShake.Quake, CameraShake.Storm,
    ];

    /// <summary>The position along the road that is in the middle of the view.</summary>
    public static float CenterX => Camera.X;

    private static Camera Camera => Game.Current.World.Camera;

    private static bool CanShake => PlayerService.SettingService.IsEnableVibration;

    public static void Shake(CameraShakeLevel level)
    {
        if (level != CameraShakeLevel.None && CanShake)
        {
            Camera.Shake(Shakes[(int)level]);
        }
    }

    /// <summary>Shakes the camera as from heavy steps, until <see cref="StopConstantShake"/> is called.</summary>
    public static void ConstantShake()
    {
        if (CanShake)
        {
            Camera.StartShake(CameraShake.Rumble);
        }
    }

    public static void StopConstantShake() => Camera.StopShake(0.3f);

    /// <summary>Makes the camera follow more closely, for fast movements.</summary>
    public static void FollowClosely(bool isClose) => Camera.Smoothness = isClose ? CloseFollowSmoothness : NormalSmoothness;

    /// <summary>Shifts the view to the right of the hero, by a share of half the canvas's width.</summary>
    public static void LookAhead(float share) => Camera.LookAhead = share;

    /// <summary>Centers the view on the hero, or lets it look ahead again.</summary>
    public static void CenterOnHero(bool isCentered) => Camera.LooksAhead = !isCentered;

    /// <summary>Makes the camera follow only the hero, and jump there without a transition.</summary>
    /// <param name="hero">The object to follow.</param>
    /// <param name="hasBigBoss">Whether the view must also have room for a big boss.</param>
    public static void FollowHero(SceneObject hero, bool hasBigBoss)
    {
        Camera.RemoveTargets();
        Camera.Follow(hero);
        FollowClosely(false);
        Camera.SnapToTargets();
        Camera.ZoomTo(hasBigBoss ? CAMERA_SIZE_BIG_BOSS : NORMAL_CAMERA_SIZE, 0);
    }

    /// <summary>
    /// Keeps a boss in view besides the hero, until the boss is gone. Where the camera looks ahead of the hero, the
    /// boss is in view anyway.
    /// </summary>
    public static void WatchBoss(SceneObject boss)
    {
        if (Camera.LookAhead == 0)
        {
            Camera.Follow(boss, BossFollowWeight, 1);
        }
    }

    /// <summary>Moves the camera to a boss that makes its entrance.</summary>
    /// <param name="target">The boss.</param>
    /// <param name="needsWideView">Whether the boss needs a wide view.</param>
    /// <param name="duration">The duration of the movement in seconds.</param>
    public static void ZoomInCamera(SceneObject target, bool needsWideView, float duration)
    {
        Camera.RemoveTargets(duration / 2);
        Camera.Follow(target, seconds: duration / 2);
        Camera.ZoomTo(needsWideView ? ZOOM_IN_CAMERA_SIZE : ZOOM_IN_SMALL_BOSS, duration);
    }

    /// <summary>Moves the camera back until the hero and the boss are both in view.</summary>
    public static void ZoomOutCamera(SceneObject hero, bool needsWideView, float duration)
    {
        Camera.Follow(hero, seconds: duration);
        Camera.ZoomTo(needsWideView ? CAMERA_SIZE_BIG_BOSS : NORMAL_CAMERA_SIZE, duration);
    }

    /// <summary>Sets the zoom to its normal value at once.</summary>
    public static void ResetSizeCamera() => Camera.ZoomTo(NORMAL_CAMERA_SIZE, 0);

}
