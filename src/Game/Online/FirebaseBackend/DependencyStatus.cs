namespace FirebaseBackend;

/// <summary>Whether the cloud can be used.</summary>
public enum DependencyStatus
{
    Available = 0,
    UnavailableInvalid = 2,
    UnavailableOther = 7,
}
