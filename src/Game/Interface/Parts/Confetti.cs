namespace UI;

/// <summary>Coloured paper that bursts once over the view below it, and then falls on for as long as it is open.</summary>
public sealed class Confetti() : FallingParticles(ParticleStyle.Confetti, 90, rate: 8, burst: 60);
