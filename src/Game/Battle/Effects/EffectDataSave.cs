namespace Effect;

/// <summary>An effect as it is stored in a save.</summary>
public sealed class EffectDataSave : ISaved
{
    public EffectData Effect { get; set; }

    public void Describe(SavedFields fields) => Effect = new EffectData
    {
        EffectType = fields.Value("effect_type", Effect.EffectType),
        EffectTarget = fields.Value("effect_target", Effect.EffectTarget),
        EffectCalculation = fields.Value("effect_calculation", Effect.EffectCalculation),
        EffectTargetId = fields.Value("effect_target_id", Effect.EffectTargetId),
        EffectValue = fields.Value("effect_value", Effect.EffectValue),
        EffectDuration = fields.Value("effect_duration", Effect.EffectDuration),
        EffectInterval = fields.Value("effect_interval", Effect.EffectInterval),
    };
}
