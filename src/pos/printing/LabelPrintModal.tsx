/*
 * Holds the user's choices for a label job and turns them into one request in each render.
 * `useLabelJob` receives that request and gives back the summary of blocked labels, the message
 * and the print action. The summary decides which warnings appear, and their buttons change only a
 * policy, which leads to a new request. No label data is kept here: the selection, the template
 * and the options are the whole input of a job.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react';
import type { ScrollView } from 'react-native';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { capacityOf, isSheet } from '@/lib/labels/layout';
import { type InvalidPolicy, MAX_LABELS, type MissingPolicy } from '@/lib/labels/records';
import { useUserStore } from '@/pos/data/session';
import type { PosCatalogProduct } from '@/pos/goods/types';
import { Sheet } from '@/pos/kit/Sheet';
import { counted } from '@/pos/language/counted';
import { textInLanguage } from '@/pos/language/textInLanguage';
import { useTranslate } from '@/pos/language/useTranslate';
import { InteractionHelper } from '@/pos/styles/interaction';
import { OpsButton, OpsChip } from '@/pos/styles/ops/components';
import { useThemeLook } from '@/pos/theme/active';
import { HStack, VStack } from '@/pos/ui/Box';
import { LabelPicker } from './LabelPicker';
import { LabelStepper } from './LabelStepper';
import { buildLabelRequest, LABEL_REFUSALS, type LabelSelection, totalLabels } from './labelJob';
import { useLabelJob } from './useLabelJob';
import { useLabelTemplates } from './useLabelTemplates';

type Props = { isOpen: boolean; onClose: () => void; products: PosCatalogProduct[] };

/** Lets the user choose products and print their labels. The choice is kept when the sheet closes. */
export function LabelPrintModal({ isOpen, onClose, products }: Props) {
  const t = useTranslate();
  const { color } = useUi();
  const body = useRef<ScrollView>(null);
  const primary = useThemeLook((look) => look.primary);
  const token = useUserStore(({ user }) => user.token);
  const { templates, templateId, choose } = useLabelTemplates(isOpen, token);
  const [search, setSearch] = useState('');
  const [selection, setSelection] = useState<LabelSelection>({});
  const [showPrice, setShowPrice] = useState(true);
  // Both policies start as 'error', so labels with a barcode problem are refused until the user
  // decides. The buttons below only move them to another value, and nothing sets them back, so a
  // decision also covers products chosen later while this component stays mounted.
  const [onMissing, setOnMissing] = useState<MissingPolicy>('error');
  const [onInvalid, setOnInvalid] = useState<InvalidPolicy>('error');
  const [firstFreeLabel, setFirstFreeLabel] = useState(1);

  const template = templates.find(({ id }) => id === templateId);
  // Only sheets have a first free label. For a roll, or while the chosen template is not in the
  // list, the job starts at 1, and `buildLabelRequest` then leaves the position out.
  const startPosition = isSheet(template) ? firstFreeLabel : 1;
  // This object is new in each render, even if no choice has changed, so its identity says nothing
  // about whether the job is different.
  const job = buildLabelRequest(selection, { template: templateId, onMissing, onInvalid, showPrice, startPosition });
  const { summary, message, busy, print } = useLabelJob(job, isOpen, token);
  const total = totalLabels(selection);

  const chipProps = (active: boolean) => ({ ...InteractionHelper.pillButtonProps(primary, active), active, size: 'sm' as const });
  const fixButton = (label: string, kind: 'secondary' | 'ghost', onPress: () => void) => (
    <OpsButton {...InteractionHelper.pillButtonProps(primary)} kind={kind} rounded="lg" size="sm" onPress={onPress}>
      {label}
    </OpsButton>
  );

  // The position belongs to the sheet on which it was chosen. Label 20 of a sheet with 24 labels
  // would not exist on one with 10, so each choice of a template starts at 1 again.
  function chooseTemplate(id: string) {
    choose(id);
    setFirstFreeLabel(1);
  }

  // The buttons for refused labels can be outside the screen of a phone, so scroll to them.
  const isRefused = !!message && summary.total > 0;
  // The dependency is the boolean, not the message: the sheet scrolls when the refusal appears,
  // and does not scroll again while it lasts, so the user can move freely.
  useEffect(() => {
    if (isRefused) body.current?.scrollToEnd();
  }, [isRefused]);

  // The total comes from the selection, so it is right before any preview arrives. Copies are
  // limited for each row, but several rows together can still exceed MAX_LABELS, which disables
  // the button. Blocked labels do not disable it, because pressing it then shows the reason.
  const footer = (
    <VStack space={2}>
      {message && (
        <Txt v="smallBold" accessibilityRole="alert" color={message.ok ? color.success : color.danger}>
          {message.text}
        </Txt>
      )}
      <HStack alignItems="center" justifyContent="space-between">
        <Txt v="bodyBold">{counted(t, total, 'labels')}</Txt>
        <OpsButton
          kind="pay"
          rounded="xl"
          minW="140px"
          isDisabled={total === 0 || total > MAX_LABELS}
          isLoading={busy}
          onPress={print}
        >
          Print
        </OpsButton>
      </HStack>
    </VStack>
  );

  // The stepper needs the capacity of a sheet as its upper limit, so it is shown only for sheets.
  // The variant warning has no buttons because no policy solves it: the user has to choose a
  // variant in the picker.
  return (
    <Sheet visible={isOpen} onClose={onClose} title="Print labels" maxWidth={640} footer={footer} scrollRef={body}>
      <VStack space={3}>
        <LabelPicker products={products} search={search} onSearch={setSearch} selection={selection} onChange={setSelection} />

        {/* Do not add this text to the phrase table. Otherwise, a label template named "Template" would be translated too. */}
        <Txt v="smallBold">{textInLanguage({ id: 'Ukuran label', en: 'Template' })}</Txt>
        <HStack {...WRAPPING}>
          {templates.map(({ id, name }) => (
            <OpsChip key={id} rounded="full" {...chipProps(id === templateId)} onPress={() => chooseTemplate(id)}>
              {name || id}
            </OpsChip>
          ))}
        </HStack>
        {isSheet(template) && (
          <HStack alignItems="center" justifyContent="space-between">
            <Txt v="smallBold">First free label</Txt>
            <LabelStepper
              value={firstFreeLabel}
              max={capacityOf(template)}
              onChange={setFirstFreeLabel}
              lessLabel="Start one label earlier"
              moreLabel="Start one label later"
            />
          </HStack>
        )}
        <OpsChip {...chipProps(showPrice)} rounded="full" alignSelf="flex-start" onPress={() => setShowPrice(!showPrice)}>
          Show price
        </OpsChip>

        {summary.missing > 0 && (
          <Warning text={`${summary.missing} ${t('items have no barcode.')}`}>
            {fixButton('Print SKU as barcode', 'secondary', () => setOnMissing('sku'))}
            {fixButton('Skip them', 'ghost', () => setOnMissing('skip'))}
          </Warning>
        )}
        {summary.invalid > 0 && (
          <Warning text={`${summary.invalid} ${t('barcodes have a wrong check digit.')}`}>
            {fixButton('Print as Code 128', 'secondary', () => setOnInvalid('code128'))}
            {fixButton('Skip them', 'ghost', () => setOnInvalid('skip'))}
          </Warning>
        )}
        {summary.variant > 0 && <Warning text={LABEL_REFUSALS.VARIANT_REQUIRED} />}
      </VStack>
    </Sheet>
  );
}

/**
 * Defined below the component that uses it, which works because it is read only when the component
 * renders, after the whole module has run.
 */
const WRAPPING = { flexWrap: 'wrap', style: { gap: 8 } } as const;

/** Shows why labels cannot be printed. `children` are buttons that solve the problem. */
function Warning({ text, children }: { text: string; children?: ReactNode }) {
  const { color } = useUi();
  return (
    <VStack space={2} p={3} rounded="xl" bg={color.warningSoft}>
      <Txt v="smallBold" color={color.text}>
        {text}
      </Txt>
      {children && <HStack {...WRAPPING}>{children}</HStack>}
    </VStack>
  );
}
