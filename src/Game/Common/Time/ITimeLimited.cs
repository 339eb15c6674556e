namespace TimeManager;

/// <summary>Something that lasts for a limited time, as a part of a saved collection.</summary>
/// <remarks>
/// The service of the collection calls <see cref="CorrectStart"/>: see <c>CorrectClockErrors</c> in
/// <see cref="PlayerServiceBase{T}"/>.
/// </remarks>
public interface ITimeLimited
{
    /// <summary>
    /// Corrects a start that lies in the future, because the clock was ahead, to now. Returns whether there is
    /// something to save.
    /// </summary>
    bool CorrectStart();
}
