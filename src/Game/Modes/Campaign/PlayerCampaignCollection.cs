/*
 * Ties the farthest stage reached, 10101 until another is set, to the saved field
 * max_reached_stage.
 */
using PlayerData;

namespace Gameplay.Campaign;

/// <summary>How far the player has come.</summary>
public sealed class PlayerCampaignCollection : BasePlayerComponent
{
    public int MaxReachedStage { get; set; } = 10101;

    protected override void Describe(SavedFields fields) =>
        MaxReachedStage = fields.Value("max_reached_stage", MaxReachedStage);
}
