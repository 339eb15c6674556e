namespace Skill;

/// <summary>Feathers fan out behind the hero's head, and fly at the target one by one.</summary>
public sealed class Skill105() : VolleySkill(105, "skills/skill_105_bullet", "bullet_skill_105", new Vector2(0, -1.9f))
{
    private const int FeatherCount = 5;
    private const float Radius = 1.76f;
    private const float FirstAngle = -160;
    private const float AngleGap = 35;

    protected override void Created()
    {
        base.Created();
        for (var i = 0; i < FeatherCount; i++)
        {
            AddMissile(FirstAngle + (i * AngleGap), Radius);
        }
    }
}
