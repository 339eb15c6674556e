/*
 * Sends a fixed set of five trait parameters: with two traits, trait_3 to trait_5 are -1, and
 * traits after the fifth are left out.
 */
using Platform;
using Trait;

namespace Tracking;

/// <summary>Reports the traits that players draw.</summary>
public static class FirebaseTraitTracker
{
    private static readonly string[] ParameterNames =
    [
        FirebaseParam.TRAIT_1, FirebaseParam.TRAIT_2, FirebaseParam.TRAIT_3, FirebaseParam.TRAIT_4, FirebaseParam.TRAIT_5,
    ];

    public static void LogTrait(IReadOnlyList<PlayerTrait> traits) => FirebaseEvent.Log(FirebaseEventName.TRAIT, () =>
        [.. ParameterNames.Select((name, i) => new EventParameter(name, i < traits.Count ? traits[i].ID : -1))]);
}
