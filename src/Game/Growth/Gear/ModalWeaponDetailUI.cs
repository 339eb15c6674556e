using Gear;

[assembly: ModalView<ModalWeaponDetailUI>(ModalType.modal_weapon_detail)]

namespace Gear;

/// <summary>The page about a weapon.</summary>
public sealed class ModalWeaponDetailUI() : ModalGearDetailUI(PlayerService.GearService.Weapons);
