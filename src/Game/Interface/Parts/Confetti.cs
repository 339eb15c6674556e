namespace UI;

/// <summary>Coloured paper that bursts over a view once, and then keeps falling while the view is open.</summary>
public sealed class Confetti() : FallingParticles(ParticleStyle.Confetti, 90, rate: 8, burstCount: 60);
