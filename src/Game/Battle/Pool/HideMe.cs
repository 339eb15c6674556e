using Pool;

namespace Utils;

/// <summary>Returns its object to the pool some time after it was activated.</summary>
public sealed class HideMe : ShortLived
{
    protected override void End() => SingleBehaviour.Of<PoolService>().DeSpawn(Object);
}
