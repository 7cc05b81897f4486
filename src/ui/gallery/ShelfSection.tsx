import { ThemedText, ThemedView } from '@/ui/primitives/Themed';
import { Button, ButtonSpinner, ButtonText } from '@/ui/shelf/ClassButton';
import { Input, InputField, InputIcon, InputSlot } from '@/ui/shelf/ClassInput';
import { InlineMessage } from '@/ui/shelf/InlineMessage';
import { AddPill, BentoAddButton, BentoIconButtons } from '@/ui/shelf/RowButtons';
import { Example } from './Example';

/** Components that no page uses yet, and `ThemedView` and `ThemedText`, which a few components use. */
export default function ShelfSection() {
  return (
    <>
      <Example of={[Button, ButtonText, ButtonSpinner]} row>
        <Button>
          <ButtonText>Simpan</ButtonText>
        </Button>
        <Button size="sm" variant="outline">
          <ButtonText>Ubah</ButtonText>
        </Button>
        <Button size="sm" variant="secondary">
          <ButtonSpinner />
          <ButtonText>Salin</ButtonText>
        </Button>
        <Button size="sm" variant="link">
          <ButtonText>Hapus</ButtonText>
        </Button>
      </Example>
      <Example of={[Input, InputField, InputIcon, InputSlot]}>
        <Input>
          <InputIcon icon="tag" />
          <InputField placeholder="Harga" />
          <InputSlot>
            <ThemedText type="small">/ gelas</ThemedText>
          </InputSlot>
        </Input>
      </Example>
      <Example of={[ThemedView, ThemedText]}>
        <ThemedView type="accentSoft" style={{ padding: 12, borderRadius: 12 }}>
          <ThemedText type="headline">Kopi susu</ThemedText>
          <ThemedText type="linkPrimary">Rp 18.000</ThemedText>
          <ThemedText themeColor="textSecondary">Stok 12</ThemedText>
        </ThemedView>
      </Example>
      <Example of={[BentoAddButton, AddPill, BentoIconButtons]} row>
        <BentoAddButton label="Add" />
        <AddPill label="Add" />
        <BentoIconButtons onEdit={() => {}} onDelete={() => {}} />
      </Example>
      <Example of={InlineMessage}>
        <InlineMessage>Saved on this phone</InlineMessage>
      </Example>
    </>
  );
}
