using Character;
using Owned;
using Player;

namespace Pet;

/// <summary>The section with the stats that a pet has in battle now.</summary>
public sealed class PetStatsSection : DetailSection
{
    private static readonly StatType[] ShownStats = [StatType.attack, StatType.attack_speed];

    private readonly int petId;
    private readonly EffectRow[] rows = [.. ShownStats.Select(static _ => new EffectRow())];

    public PetStatsSection(int petId)
        : base(LocalizeConstant.IN_BATTLE)
    {
        this.petId = petId;
        foreach (var row in rows)
        {
            Add(row);
        }
    }

    public override void LoadData()
    {
        var stats = PlayerService.PetService.GetPetGameplayStat(petId);
        foreach (var (i, stat) in ShownStats.Index())
        {
            rows[i].SetData(stat, PlayerStatsService.GetValueText(stats.GetStat(stat), stat));
        }
    }

    protected override void Created() => MessengerExtension.Sub(this, MessageId.pet_stat_change, _ => LoadData());
}
