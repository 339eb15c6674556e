using Character;

namespace Skill;

/// <summary>
/// An area on the road that moves with its parent. Each time it is activated, it hits all fighters inside again.
/// </summary>
public sealed class DamageArea : SceneObject
{
    private const float DefaultDuration = 0.1f;

    /// <param name="width">Width along the road, in units of the world.</param>
    /// <param name="distanceAhead">Distance of its middle in front of the parent.</param>
    /// <param name="onHit">Called for each fighter that is in the area or enters it.</param>
    /// <param name="seconds">The seconds for which the area stays active.</param>
    public DamageArea(float width, float distanceAhead, Action<CharacterBridge> onHit, float seconds = DefaultDuration)
        : base(nameof(DamageArea))
    {
        Active = false;
        Position = new Vector2(distanceAhead, 0);
        var detector = new DamageDetector();
        detector.OnEnterActionEvent += onHit;
        Components = [HitArea.CreateForAreaAttack(width), detector, new DisableMe { LifeTime = seconds }];
    }

    public void Activate()
    {
        Active = false;
        Active = true;
    }
}
