namespace Authentication;

/// <summary>The kinds of account that a player can bind.</summary>
public enum AuthBinding
{
    google = 0,
    apple = 1,
}
