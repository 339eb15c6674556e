namespace Tutorial;

/// <summary>Lets tutorials look a few times a second how far the player is.</summary>
internal sealed class TutorialWatch : Component, IUpdate
{
    private const float Pause = 0.25f;

    private float passed;

    void IUpdate.Update()
    {
        passed += Clock.RealDelta;
        if (passed >= Pause)
        {
            PlayerService.TutorialService.Look(passed);
            passed = 0;
        }
    }
}
