using System.Text.Json;
using EventAngryGiant;
using Gameplay.Campaign;
using Gameplay.Dungeon;
using Platform;

namespace Tracking;

/// <summary>Reports how battles end.</summary>
public static class FirebaseBattleEndTracker
{
    public static void LogBattleEndCampaign(BattleEndResultEnum battleResult, CampaignTrackingBattleEndMemo memo)
    {
        FirebaseEvent.Log(FirebaseEventName.BATTLE_END, () =>
        [
            .. GetParameters("CAMPAIGN", memo.StageId, battleResult, memo.PlayTime, memo.GetHeroUsed(), memo.MaxWave),
            new(FirebaseParam.BATTLE_INFO, memo.GetBattleInfo()),
        ]);
        if (battleResult == BattleEndResultEnum.win)
        {
            FirebaseEvent.Log(FirebaseEventName.BATTLE_STATS, () =>
            [
                new(FirebaseParam.STAGE_ID, memo.StageId),
                .. PlayerService.PlayerStatsService.GetStatLevel()
                    .Select(stat => new EventParameter(stat.Key.ToString(), stat.Value)),
            ]);
        }
    }

    public static void LogBattleEndDungeonGold(BattleEndResultEnum battleResult, DungeonTrackingBattleEndMemo memo) =>
        LogDungeon("GOLD DUNGEON", battleResult, memo);

    public static void LogBattleEndDungeonGem(BattleEndResultEnum battleResult, DungeonTrackingBattleEndMemo memo) =>
        LogDungeon("GEM DUNGEON", battleResult, memo);

    public static void LogBattleEndDungeonRelic(BattleEndResultEnum battleResult, DungeonTrackingBattleEndMemo memo) =>
        LogDungeon("RELIC DUNGEON", battleResult, memo);

    public static void LogBattleEndDungeonTrait(BattleEndResultEnum battleResult, DungeonTrackingBattleEndMemo memo) =>
        LogDungeon("TRAIT DUNGEON", battleResult, memo);

    public static void LogBattleEndEventAngryGiant(
        BattleEndResultEnum battleResult, DungeonTrackingBattleEndMemo memo, EventAngryGiantRankType playerRank) =>
        LogDungeon("ANGRY EVENT", battleResult, memo, new EventParameter(
            FirebaseParam.BATTLE_INFO,
            JsonSerializer.Serialize(new Dictionary<string, string> { ["player_rank"] = playerRank.ToString() })));

    private static void LogDungeon(
        string type, BattleEndResultEnum result, DungeonTrackingBattleEndMemo memo, params EventParameter[] extraParameters) =>
        FirebaseEvent.Log(FirebaseEventName.BATTLE_END, () =>
            [.. GetParameters(type, memo.StageId, result, memo.PlayTime, memo.GetHeroUsed(), memo.MaxWave), .. extraParameters]);

    private static EventParameter[] GetParameters(
        string type, int stageId, BattleEndResultEnum result, double playTime, string heroes, int maxWave) =>
    [
        new(FirebaseParam.BATTLE_TYPE, type),
        new(FirebaseParam.STAGE_ID, stageId),
        new(FirebaseParam.BATTLE_WIN, (long)result),
        new(FirebaseParam.PLAY_TIME, (long)playTime),
        new(FirebaseParam.HERO_USED, heroes),
        new(FirebaseParam.MAX_WAVE, maxWave),
    ];
}
