using Character;

namespace Skill;

/// <summary>A part of the road beside whoever it hangs on. Each time it opens, all who stand in it are struck anew.</summary>
public sealed class StrikeArea : SceneObject
{
    private const float MomentTime = 0.1f;

    /// <param name="width">How much of the road, in units of the world.</param>
    /// <param name="ahead">How far before its parent its middle lies.</param>
    /// <param name="struck">Called for each fighter that stands in it or comes into it.</param>
    /// <param name="seconds">How long it stays open.</param>
    public StrikeArea(float width, float ahead, Action<CharacterBridge> struck, float seconds = MomentTime)
        : base(nameof(StrikeArea))
    {
        Active = false;
        Position = new Vector2(ahead, 0);
        var detector = new DamageDetector();
        detector.OnEnterActionEvent += struck;
        Components = [HitArea.OfRoad(width), detector, new DisableMe { LifeTime = seconds }];
    }

    public void Open()
    {
        Active = false;
        Active = true;
    }
}
