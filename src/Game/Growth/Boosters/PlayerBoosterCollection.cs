namespace Booster;

/// <summary>The player's saved boosters.</summary>
public sealed class PlayerBoosterCollection : BasePlayerComponent
{
    /// <summary>Whether the player owns the auto booster, which renews all boosters for good.</summary>
    public bool UnlockAutoBooster { get; set; }

    /// <summary>How often the player has clicked the button that opens the boosters.</summary>
    public int BoosterMainMenuClickTime { get; set; }

    /// <summary>The ids of the boosters whose free use is spent.</summary>
    public List<int> BoosterGetFree { get; } = [];

    /// <summary>Whether the player has ever clicked the button that opens the boosters.</summary>
    public bool BoosterFirstClick { get; set; }

    /// <summary>The boosters that were used at least once, by id.</summary>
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
