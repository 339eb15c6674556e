namespace Tutorial;

/// <summary>How far a tutorial is.</summary>
public enum TutorialState
{
    not_open = 0,
    doing = 1,
    done = 2,
}
