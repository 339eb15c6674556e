/*
 * Sends one quest event per call, with the quest type as its enum member's name, so renaming a
 * member of QuestType changes what reports receive.
 */
using QuestBase;

namespace Tracking;

/// <summary>Reports quests that players claim.</summary>
public static class FirebaseQuestTracker
{
    public static void LogQuestClaim(int questId, QuestType questType, string description) =>
        FirebaseEvent.Log(FirebaseEventName.QUEST, () =>
        [
            new(FirebaseParam.QUEST_ID, questId),
            new(FirebaseParam.QUEST_TYPE, questType.ToString()),
            new(FirebaseParam.QUEST_CONTENT, description),
        ]);
}
