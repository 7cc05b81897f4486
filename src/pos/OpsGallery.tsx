/*
 * Draws a showcase of the basic elements and the `Ops…` components, filled with fixed sample texts
 * and amounts, so nothing is loaded or saved. `useOps` supplies the theme and the primary colour,
 * which go into the helpers that compute button, pill and total styles. Two pieces of local state
 * make it interactive: one chosen split mode, shared by the chips and the segments, and one flag
 * that opens the sample dialog. The second column adds the placeholder gallery and a price tag.
 */
import { useState } from 'react';
import { Icon } from '@/kit/icons/Glyph';
import { PriceTagShape } from './catalog/tiles/PriceTagShape';
import { PlaceholderGallery } from './PlaceholderGallery';
import { totalStyle } from './shelf/ops/cardsAndTotals';
import { IconBox, OpsHead, OpsRow, OpsSegment, StatusBadge } from './shelf/ops/components';
import { OpsEmpty } from './shelf/ops/OpsEmpty';
import { InteractionHelper } from './styles/interaction';
import { OpsButton, OpsChip, OpsInput, OpsSheet, OpsSheetPart, Surface } from './styles/ops/components';
import { useOps } from './styles/ops/useOps';
import { cardLook } from './styles/placeholders/bars';
import { BillItemsSkeleton } from './styles/placeholders/OpsSkeletons';
import { C, F, T } from './theme/mapping';
import { Box, Center, HStack, VStack } from './ui/Box';
import { Button } from './ui/Button';
import { Input } from './ui/Input';
import { Modal, ModalCloseButton } from './ui/Modal';
import { Text } from './ui/native';

/**
 * `as const` keeps each entry as a literal type, so that `kind` fits the prop of `OpsButton`; a
 * plain array would widen to `string[]`. The text of each button is its kind. `icon` is not in the
 * list, because that button needs an icon as its child and a label for screen readers.
 */
const KINDS = ['primary', 'pay', 'secondary', 'accent', 'danger', 'dark', 'ghost'] as const;
/**
 * Calls `F` at each use and not once at module load, so the size is converted again whenever the
 * gallery renders.
 */
const bold = (size: number) => ({ fontFamily: 'Lato-Bold', fontSize: F(size) });

/** Shows the basic elements, such as `Box`, and the `Ops…` components in the style of the theme. */
export function OpsGallery() {
  const { theme, primary } = useOps();
  // Holds the text of the chosen option itself, so the names passed to `choice` must match it
  // exactly, including capitals.
  const [mode, setMode] = useState('By item');
  // Each button from `KINDS` opens the same dialog. The dialog's own `onClose`, "Cancel" and
  // "Split" all just set this back to false.
  const [open, setOpen] = useState(false);
  // Builds the props that a chip and a segment have in common. At the start, `choice('Evenly')`
  // has `active: false`; after a press, `mode` is "Evenly", so the chip and the segment of that
  // name both become active and both "By item" ones do not. `active` comes after the spread, so it
  // wins over a value of the same name from the helper.
  const choice = (name: string) => ({
    ...InteractionHelper.pillButtonProps(primary, mode === name),
    active: mode === name,
    onPress: () => setMode(name),
    children: name,
  });
  // On a narrow screen the two columns stack. They get `flex: 1` only from `md` on, where they
  // stand side by side and share the width equally.
  return (
    <Box flexDirection={{ base: 'column', md: 'row' }} space={4}>
      <VStack flex={{ md: 1 }} space={4}>
        <Surface level="hero" {...cardLook()} p={3}>
          <Text style={bold(20)}>Table bills</Text>
        </Surface>
        <HStack flexWrap="wrap" space={2} alignItems="center">
          {KINDS.map((kind) => (
            <OpsButton key={kind} kind={kind} onPress={() => setOpen(true)}>
              {kind}
            </OpsButton>
          ))}
          <OpsButton kind="icon" accessibilityLabel="Print" {...InteractionHelper.buttonProps(primary, 'subtle')}>
            <Icon name="printer" size={18} color={C('#172033', 'fg')} />
          </OpsButton>
          <Button isLoading>Button</Button>
          <OpsChip {...choice('By item')} />
          <OpsChip {...choice('Evenly')} />
        </HStack>
        <Surface level="segment" flexDirection="row" p={1} space={1}>
          <OpsSegment flex={1} {...choice('By item')} />
          <OpsSegment flex={1} {...choice('Evenly')} />
        </Surface>
        <HStack space={2}>
          <OpsInput flex={1} placeholder="OpsInput" leftElement={<Icon name="search" size={16} color={T('textMuted')} />} />
          <Input flex={1} placeholder="Input" />
        </HStack>
        <Surface {...cardLook()} p={3}>
          <OpsHead p={2}>
            <Text style={bold(12)}>Open bills</Text>
          </OpsHead>
          <OpsRow p={2} space={3} alignItems="center">
            <IconBox as={Center} hue="#12B76A" w={9} h={9} bg={C('#DCFCE7')} rounded="lg">
              <Icon name="coffee" size={16} color="#12B76A" />
            </IconBox>
            <Text style={[bold(14), { flex: 1 }]}>Table 4</Text>
            <StatusBadge hue="#12B76A" px={2}>
              <Text style={bold(11)}>Paid</Text>
            </StatusBadge>
          </OpsRow>
          <Surface level="inner" bg={C('#F7F9FB')} p={3} mt={2} alignItems="flex-end">
            <Text style={[bold(20), totalStyle(theme, primary)]}>Rp110.000</Text>
          </Surface>
        </Surface>
        <OpsEmpty message="No open bills" hint="They show here once a table has ordered." />
      </VStack>
      <VStack flex={{ md: 1 }} space={4}>
        <PlaceholderGallery />
        <Box w={32} h={24}>
          <PriceTagShape fill={T('surface')} line={T('text')} hole={T('pageBg')} string={primary} />
        </Box>
      </VStack>
      <Modal isOpen={open} onClose={() => setOpen(false)}>
        <OpsSheet rounded="2xl">
          <OpsSheetPart>
            <Text style={bold(17)}>Split the bill</Text>
            <ModalCloseButton />
          </OpsSheetPart>
          <OpsSheetPart part="body">
            <BillItemsSkeleton count={12} />
          </OpsSheetPart>
          <OpsSheetPart part="footer">
            <OpsButton {...InteractionHelper.buttonProps(primary, 'subtle')} onPress={() => setOpen(false)}>
              Cancel
            </OpsButton>
            <OpsButton kind="pay" {...InteractionHelper.buttonProps(primary)} onPress={() => setOpen(false)}>
              Split
            </OpsButton>
          </OpsSheetPart>
        </OpsSheet>
      </Modal>
    </Box>
  );
}
