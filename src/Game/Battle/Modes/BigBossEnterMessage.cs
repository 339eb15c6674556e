using Enemy;

namespace Gameplay.Message;

/// <summary>Published by a game mode when a big boss makes its entrance, so that it can be announced.</summary>
public readonly record struct BigBossEnterMessage(EnemyType EnemyType);
