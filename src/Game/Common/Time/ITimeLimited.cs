namespace TimeManager;

/// <summary>A period of limited length, as a part of a saved collection.</summary>
/// <remarks>
/// The service of the collection calls <see cref="TryCorrectStart"/>: see <c>CorrectClockErrors</c> in
/// <see cref="PlayerServiceBase{T}"/>.
/// </remarks>
public interface ITimeLimited
{
    /// <summary>
    /// Sets a start that lies in the future, because the clock was ahead, to now. Returns whether the collection has to be
    /// saved.
    /// </summary>
    bool TryCorrectStart();
}
