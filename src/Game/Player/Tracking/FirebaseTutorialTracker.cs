/*
 * Sends one tutorial event per call, with the step both as a number and as a name that may be
 * null.
 */
namespace Tracking;

/// <summary>Reports how far players come in tutorials.</summary>
public static class FirebaseTutorialTracker
{
    public static void LogTutorial(int tutorialType, int stepId, string? stepName) =>
        FirebaseEvent.Log(FirebaseEventName.TUTORIAL, () =>
        [
            new(FirebaseParam.TUTORIAL_TYPE, tutorialType),
            new(FirebaseParam.STEP_ID, stepId),
            new(FirebaseParam.STEP_NAME, stepName),
        ]);
}
