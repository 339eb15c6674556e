namespace Gameplay;

/// <summary>What battles ask of the camera. Players who don't like it to shake have it still.</summary>
public static class GameplayCamera
{
    private const float BossWeight = 0.5f;
    private const float Close = 0.08f;
    private const float Usual = 0.15f;
    private const float NORMAL_CAMERA_SIZE = 8.5f;
    private const float ZOOM_IN_CAMERA_SIZE = 12;
    private const float ZOOM_IN_SMALL_BOSS = 7;
    private const float CAMERA_SIZE_BIG_BOSS = 13;

    private static readonly CameraShake[] Shakes =
    [
        CameraShake.Tap, CameraShake.Blow, CameraShake.Blast, CameraShake.Slam, CameraShake.Quake, CameraShake.Storm,
    ];

    /// <summary>The middle of the road that can be seen.</summary>
    public static float Middle => Camera.X;

    private static Camera Camera => Game.Current.World.Camera;

    private static bool CanShake => PlayerService.SettingService.IsEnableVibration;

    public static void Shake(CameraShakeLevel level)
    {
        if (level != CameraShakeLevel.None && CanShake)
        {
            Camera.Shake(Shakes[(int)level]);
        }
    }

    /// <summary>Shakes like the steps of something very heavy until it is told to stop.</summary>
    public static void ConstantShake()
    {
        if (CanShake)
        {
            Camera.StartShake(CameraShake.Rumble);
        }
    }

    public static void StopConstantShake() => Camera.StopShake(0.3f);

    /// <summary>Follows more closely who is very fast.</summary>
    public static void KeepUp(bool isFast) => Camera.Smoothness = isFast ? Close : Usual;

    /// <summary>Looks so far ahead of the hero, as a share of half the picture.</summary>
    public static void LookAhead(float share) => Camera.Ahead = share;

    /// <summary>Keeps the hero itself in the middle, or looks ahead again.</summary>
    public static void Center(bool isHeroAlone) => Camera.LooksAhead = !isHeroAlone;

    /// <summary>Follows the hero alone, at once.</summary>
    /// <param name="hero">Whom to follow.</param>
    /// <param name="hasBigBoss">Whether a giant must fit the view too.</param>
    public static void FollowHero(SceneObject hero, bool hasBigBoss)
    {
        Camera.LeaveAll();
        Camera.Follow(hero);
        KeepUp(false);
        Camera.Jump();
        Camera.ZoomTo(hasBigBoss ? CAMERA_SIZE_BIG_BOSS : NORMAL_CAMERA_SIZE, 0);
    }

    /// <summary>Leaves a boss some more room, until it is gone. Who looks ahead has it in sight anyway.</summary>
    public static void WatchBoss(SceneObject boss)
    {
        if (Camera.Ahead == 0)
        {
            Camera.Follow(boss, BossWeight, 1);
        }
    }

    /// <summary>Looks at a boss that enters.</summary>
    /// <param name="target">The boss.</param>
    /// <param name="isGiant">Whether it needs much room.</param>
    /// <param name="duration">How long the camera takes.</param>
    public static void ZoomInCamera(SceneObject target, bool isGiant, float duration)
    {
        Camera.LeaveAll(duration / 2);
        Camera.Follow(target, seconds: duration / 2);
        Camera.ZoomTo(isGiant ? ZOOM_IN_CAMERA_SIZE : ZOOM_IN_SMALL_BOSS, duration);
    }

    /// <summary>Steps back until the hero and the boss fit the view.</summary>
    public static void ZoomOutCamera(SceneObject hero, bool isGiant, float duration)
    {
        Camera.Follow(hero, seconds: duration);
        Camera.ZoomTo(isGiant ? CAMERA_SIZE_BIG_BOSS : NORMAL_CAMERA_SIZE, duration);
    }

    /// <summary>Back to the usual view.</summary>
    public static void ResetSizeCamera() => Camera.ZoomTo(NORMAL_CAMERA_SIZE, 0);

}
