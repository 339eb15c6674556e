using Gear;

[assembly: ModalView<ModalWeaponDetailUI>(ModalType.modal_weapon_detail)]

namespace Gear;

/// <summary>The modal with the details of a weapon.</summary>
public sealed class ModalWeaponDetailUI() : ModalGearDetailUI(PlayerService.GearService.Weapons);
