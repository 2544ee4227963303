import { navigate } from '@/platform/core/navigation';
import { Sheet } from '@/platform/ui/popups/Sheet';
import { TwoButtons } from '@/platform/ui/TwoButtons';

/** Asks the player to confirm that they want to leave a KYC form, because their entries would be lost. */
export function ExitModal({ onClose }: { onClose: () => void }) {
  const leave = () => {
    onClose();
    navigate('KycUpdate');
  };
  return (
    <Sheet text="Are you sure you want to exit? Your progress will not be saved." onClose={onClose}>
      <TwoButtons
        first={{ title: 'Yes, Exit', onPress: leave }}
        second={{ title: "No, Don't Exit", onPress: onClose }}
      />
    </Sheet>
  );
}
