namespace Booster;

/// <summary>The player's tonics.</summary>
public sealed class PlayerBoosterCollection : BasePlayerComponent
{
    /// <summary>Whether the player owns the permanent refill of tonics.</summary>
    public bool UnlockAutoBooster { get; set; }

    /// <summary>How often the button of the main screen was used.</summary>
    public int BoosterMainMenuClickTime { get; set; }

    /// <summary>The ids of the tonics whose free use is spent.</summary>
    public List<int> BoosterGetFree { get; } = [];

    /// <summary>Whether the player has ever opened the tonics.</summary>
    public bool BoosterFirstClick { get; set; }

    /// <summary>The tonics that were taken at least once.</summary>
    public Dictionary<int, PlayerBooster> BoosterMap { get; } = [];

    protected override void Describe(SavedFields fields)
    {
        UnlockAutoBooster = fields.Value("unlock_auto_booster", UnlockAutoBooster);
        BoosterMainMenuClickTime = fields.Value("booster_main_menu_click_time", BoosterMainMenuClickTime);
        fields.Values("booster_get_free", BoosterGetFree);
        BoosterFirstClick = fields.Value("booster_first_click", BoosterFirstClick);
        fields.Items("booster_map", BoosterMap, static booster => booster.Id);
    }
}
