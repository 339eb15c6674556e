using Enemy;

namespace Gameplay.Message;

/// <summary>A giant makes its entrance. Published by its mode, for whoever announces it.</summary>
public readonly record struct BigBossEnterMessage(EnemyType EnemyType);
