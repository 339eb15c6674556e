namespace Skill;

/// <summary>Builds the creatures that skills summon. Their id is the drawing, such as skill_101_shooter.</summary>
public static class SummonTemplate
{
    public static SceneObject? Build(string id)
    {
        var key = $"skills/{id}";
        if (Game.Current.Pictures.Open(key) is not { } drawing)
        {
            return null;
        }

        var visual = new FigureVisual(key)
        {
            Layer = drawing["layer"] == "back" ? WorldLayer.Back : WorldLayer.Actors,
            HasShadow = drawing["stand"] == "ground",
        };
        return new SceneObject(id) { Components = [visual, new Summon(visual)] };
    }
}
