namespace Tutorial;

/// <summary>The player's progress in the tutorials, and what happens only once for each player.</summary>
public sealed class PlayerTutorialCollection : BasePlayerComponent
{
    /// <summary>The tutorials that were finished or skipped.</summary>
    public List<TutorialFeatureType> DoneTutorials { get; } = [];

    public PlayerTutorial CurrentTutorial { get; set; } = new() { Step = 1 };

    /// <summary>Whether the story of the first start was played.</summary>
    public bool IsPlayStoryGame { get; set; }

    /// <summary>Whether the player has already used double speed for free, which is possible once.</summary>
    public bool IsUsedX2SpeedFree { get; set; }

    /// <summary>Whether double speed was explained.</summary>
    public bool IsX2SpeedInterrupt { get; set; }

    /// <summary>Whether the player has challenged a boss again after a defeat.</summary>
    public bool IsFirstTapFightBoss { get; set; }

    protected override void Describe(SavedFields fields)
    {
        fields.Values("done_tutorial", DoneTutorials);
        CurrentTutorial = fields.Item("current_tutorial", CurrentTutorial);
        IsPlayStoryGame = fields.Value("is_play_story_game", IsPlayStoryGame);
        IsUsedX2SpeedFree = fields.Value("is_used_x2_speed_free", IsUsedX2SpeedFree);
        IsX2SpeedInterrupt = fields.DeviceOnly.Value("is_x2_speed_interrupt", IsX2SpeedInterrupt);
        IsFirstTapFightBoss = fields.Value("is_first_tap_fight_boss", IsFirstTapFightBoss);
    }
}
