namespace Skill;

/// <summary>Builds the objects that play skills.</summary>
public static class SkillTemplate
{
    public static SceneObject? Build(string id)
    {
        SkillBase? skill = id switch
        {
            "101" => new Skill101(),
            "102" => new Skill102(),
            "103" => new Skill103(),
            "104" => new Skill104(),
            "105" => new Skill105(),
            "106" => new Skill106(),
            "107" => new Skill107(),
            "108" => new Skill108(),
            "109" => new Skill109(),
            "110" => new Skill110(),
            "111" => new Skill111(),
            "112" => new Skill112(),
            "113" => new Skill113(),
            "114" => new Skill114(),
            "115" => new Skill115(),
            "116" => new Skill116(),
            "117" => new Skill117(),
            "118" => new Skill118(),
            "119" => new Skill119(),
            "120" => new Skill120(),
            "121" => new Skill121(),
            _ => null,
        };
        return skill is null ? null : new SceneObject($"skill_{id}") { Components = [skill] };
    }
}
