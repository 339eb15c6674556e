namespace Character;

/// <summary>What a fighter wants to do. Its behaviour decides, its states act.</summary>
public sealed class CharacterActions
{
    /// <summary>Strike at the target.</summary>
    public bool Attack { get; set; }

    /// <summary>Stand still, whatever else it wants.</summary>
    public bool Freeze { get; set; }

    /// <summary>Cast its own skill.</summary>
    public bool Skill { get; set; }

    /// <summary>Run at the target as fast as it can.</summary>
    public bool CanDash { get; set; }

    /// <summary>Where to walk: -1 to the left, 1 to the right, 0 nowhere.</summary>
    public int Movement { get; set; }

    public void Reset()
    {
        Rest();
        Freeze = false;
    }

    /// <summary>Wants nothing any more. Whether it can move is up to others.</summary>
    public void Rest()
    {
        Attack = Skill = CanDash = false;
        Movement = 0;
    }
}
