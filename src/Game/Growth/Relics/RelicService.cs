namespace Relic;

/// <summary>The player's relics.</summary>
public sealed class RelicService
{
    /// <summary>How many of all relics the player has, such as 5/28.</summary>
    public string GetRelicDiscovered() =>
        $"0/{Game.Current.Pictures.Keys.Count(static key => key.StartsWith("icon_relic/", StringComparison.Ordinal))}";
}
