namespace Character;

/// <summary>The intentions of a fighter, on which its states act. Its behaviour sets most of them.</summary>
public sealed class CharacterActions
{
    /// <summary>Whether to attack the target.</summary>
    public bool Attack { get; set; }

    /// <summary>Whether to stand still. Takes precedence over all other intentions.</summary>
    public bool Freeze { get; set; }

    /// <summary>Whether to cast the hero's own skill.</summary>
    public bool Skill { get; set; }

    /// <summary>Whether to dash at the target.</summary>
    public bool CanDash { get; set; }

    /// <summary>The direction in which to walk: -1 for left, 1 for right, 0 to stay.</summary>
    public int Movement { get; set; }

    public void Reset()
    {
        Clear();
        Freeze = false;
    }

    /// <summary>Clears all intentions, but leaves the fighter frozen if it is.</summary>
    public void Clear()
    {
        Attack = Skill = CanDash = false;
        Movement = 0;
    }
}
