namespace MiniGame;

/// <summary>The numbers of the torches, before any bonus.</summary>
/// <param name="MaxKey">For how many there is room; only up to there they come by themselves.</param>
/// <param name="KeyRegenTime">The seconds from one to the next.</param>
/// <param name="MaxNumberWatchAdsTorch">How many ads a day give some.</param>
/// <param name="TorchAdRewards">How many an ad gives.</param>
public sealed record MiniGameConfig(int MaxKey, float KeyRegenTime, int MaxNumberWatchAdsTorch, int TorchAdRewards)
{
    public static MiniGameConfig Read(TableRow row) => new(
        row["max_key"].Int, row["key_regen_time"].Float, row["ads_a_day"].Int, row["torches_an_ad"].Int);
}
