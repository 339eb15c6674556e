using Pool;

namespace Utils;

/// <summary>Gives its object back to its pool some time after it was shown.</summary>
public sealed class HideMe : ShortLived
{
    protected override void End() => SingleBehaviour.Of<PoolService>().DeSpawn(Object);
}
