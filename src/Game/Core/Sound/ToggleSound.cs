using Engine;

namespace Sound;

/// <summary>Gives all buttons and switches of the interface their click.</summary>
public sealed class ToggleSound : Component
{
    public void PlaySound() => Game.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(AudioClipName.button_click));

    protected override void Created() => Game.Interface.Clicked += _ => PlaySound();
}
