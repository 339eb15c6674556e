/*
 * Progress of the saved tutorial, which InitTutorials resumes only when doing.
 */
namespace Tutorial;

public enum TutorialState
{
    not_open = 0,
    doing = 1,
    done = 2,
}
