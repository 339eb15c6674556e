namespace TimeManager;

/// <summary>What lasts for a time, as a part of a saved collection.</summary>
/// <remarks>The collection's service keeps it going: see <c>KeepGoing</c> in <see cref="PlayerServiceBase{T}"/>.</remarks>
public interface ILasting
{
    /// <summary>Lets it count from now on, if it seems to begin later. Answers whether that is to be saved.</summary>
    bool GoOn();
}
