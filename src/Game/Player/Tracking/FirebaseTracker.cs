/*
 * Sends early events by a path that reads saved data, because the features' services may not exist
 * yet; only LogClickMainQuest takes the usual path through FirebaseEvent.Log.
 */
using Platform;

namespace Tracking;

/// <summary>Reports the loading screens at each start, the intro, and the first click on the first main quest.</summary>
public static class FirebaseTracker
{
    public static void LogLoadingScreen(string eventName) => LogWithSavedProperties(eventName);

    public static void LogIntro(int sceneIndex, int pageIndex) => LogWithSavedProperties(
        FirebaseEventName.INTRO,
        new(FirebaseParam.INTRO_SCENE, sceneIndex),
        new(FirebaseParam.INTRO_PAGE, pageIndex));

    public static void LogClickMainQuest() => FirebaseEvent.Log(FirebaseEventName.CLICK_QUEST_1);

    private static void LogWithSavedProperties(string name, params EventParameter[] parameters)
    {
        // RunAndLogErrors does not look at cheats, so the check has to be made here.
        if (!PlayerService.IsCheating)
        {
            FirebaseEvent.RunAndLogErrors(() =>
            {
                // Must come before LogEvent, so that the event is sent with these properties
                // already set.
                FirebaseUserTracker.SetSavedUserProperties();
                PlatformServices.Current.Analytics.LogEvent(name, parameters);
            });
        }
    }
}
