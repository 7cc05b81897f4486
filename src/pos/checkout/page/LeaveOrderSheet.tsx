import { StyleSheet, View } from 'react-native';
import { Button } from '@/kit/Button';
import { Txt } from '@/kit/Txt';
import { Sheet } from '@/pos/kit/Sheet';

type Props = { visible: boolean; onClose: () => void; onLeave: (save: boolean) => void };

/** Asks before the page closes, because an accidental "Back" would lose the order. */
export const LeaveOrderSheet = ({ visible, onClose, onLeave }: Props) => (
  <Sheet
    visible={visible}
    onClose={onClose}
    title="Leave this order?"
    maxWidth={460}
    footer={
      <View style={styles.choices}>
        <Button icon="bookmark" label="Save and leave" onPress={() => onLeave(true)} block />
        <Button variant="danger" label="Leave without saving" onPress={() => onLeave(false)} block />
      </View>
    }
  >
    <Txt v="muted">It has not been paid. Save it to continue later from Saved orders.</Txt>
  </Sheet>
);

const styles = StyleSheet.create({ choices: { gap: 8 } });
