import { navigate } from '@/platform/core/navigation';
import { Sheet } from '@/platform/ui/popups/Sheet';

/** Asks the player to confirm that they want to leave a KYC form, because their entries would be lost. */
export function ExitModal({ onClose }: { onClose: () => void }) {
  const leave = () => {
    onClose();
    navigate('KycUpdate');
  };
  return (
    <Sheet
      text="Are you sure you want to exit? Your progress will not be saved."
      main={{ title: "No, Don't Exit", onPress: onClose }}
      second={{ title: 'Yes, Exit', onPress: leave }}
      onClose={onClose}
    />
  );
}
