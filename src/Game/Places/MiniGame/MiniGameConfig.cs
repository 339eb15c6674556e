namespace MiniGame;

/// <summary>The settings of the torches that open webs in the mini game, before any bonus.</summary>
/// <param name="MaxKey">Up to how many torches are added over time.</param>
/// <param name="KeyRegenTime">The seconds from one added torch to the next.</param>
/// <param name="MaxNumberWatchAdsTorch">How many ads give torches each day.</param>
/// <param name="TorchAdRewards">How many torches an ad gives.</param>
public sealed record MiniGameConfig(int MaxKey, float KeyRegenTime, int MaxNumberWatchAdsTorch, int TorchAdRewards)
{
    public static MiniGameConfig Read(TableRow row) => new(
        row["max_key"].Int, row["key_regen_time"].Float, row["ads_a_day"].Int, row["torches_an_ad"].Int);
}
