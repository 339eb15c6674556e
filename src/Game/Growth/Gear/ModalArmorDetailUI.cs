using Gear;

[assembly: ModalView<ModalArmorDetailUI>(ModalType.modal_armor_detail)]

namespace Gear;

/// <summary>The modal with the details of an armor.</summary>
public sealed class ModalArmorDetailUI() : ModalGearDetailUI(PlayerService.GearService.Armors);
