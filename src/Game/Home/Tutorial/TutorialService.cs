namespace Tutorial;

/// <summary>Leads the player through what is new, and remembers what happens only once.</summary>
public sealed class TutorialService() : PlayerServiceBase<PlayerTutorialCollection>(Saved.TutorialCollection)
{
    public bool IsTutorialDone(TutorialFeatureType type) => Collection.DoneTutorials.Contains(type);

    public bool IsPlayStoryGame() => Collection.IsPlayStoryGame;

    public void SetPlayStoryGame()
    {
        Collection.IsPlayStoryGame = true;
        SavePlayerCollection();
    }

    public bool IsFirstTapFightBoss() => Collection.IsFirstTapFightBoss;

    public void SetFirstTapBossFight()
    {
        Collection.IsFirstTapFightBoss = true;
        SavePlayerCollection();
    }

    public bool IsUsedX2SpeedFree() => Collection.IsUsedX2SpeedFree;

    public void SetX2SpeedFree()
    {
        Collection.IsUsedX2SpeedFree = true;
        SavePlayerCollection();
    }

    public bool IsX2SpeedInterrupt() => Collection.IsX2SpeedInterrupt;

    public void FirstTriggerX2SpeedTutorial()
    {
        Collection.IsX2SpeedInterrupt = true;
        SavePlayerCollection();
    }
}
