namespace Trait;

/// <summary>The trait in one of the player's slots.</summary>
public sealed class PlayerTrait
{
    public int ID { get; set; }
}
