import { useState } from 'react';
import { View } from 'react-native';
import { Chip } from '@/kit/Chip';
import { Input } from '@/kit/Input';
import { Txt } from '@/kit/Txt';
import { compactIdr } from '@/lib/numbers/money';
import { BentoChipRow, BentoIconButton, BentoIconChip, BentoNote, BentoSearch } from '@/ui/bento/BentoControls';
import { BentoList, BentoRow, BentoThumb } from '@/ui/bento/BentoList';
import { BentoCell, BentoGrid, BentoTile } from '@/ui/bento/BentoTile';
import { StatusChip } from '@/ui/bento/StatusChip';
import { BarChart } from '@/ui/charts/BarChart';
import { RankedList } from '@/ui/charts/RankedList';
import { StackedSplit } from '@/ui/charts/StackedSplit';
import { TileTitle } from '@/ui/charts/TileTitle';
import { QtyStepper } from '@/ui/fields/QtyStepper';
import { drawings } from '@/ui/illustrations/drawings';
import { Illustration } from '@/ui/illustrations/Illustration';
import type { IllustrationName } from '@/ui/illustrations/illustrationForIcon';
import { Pressable } from '@/ui/motion/Pressable';
import { ThemedText } from '@/ui/primitives/Themed';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { FieldError, FormCanvas, FormTile } from '@/ui/tiles/FormTile';
import { Inset } from '@/ui/tiles/Inset';
import { Notice } from '@/ui/tiles/Notice';
import { GroupLabel, IconBadge, RowTile, TileRow } from '@/ui/tiles/RowTile';
import { SectionCard } from '@/ui/tiles/SectionCard';
import { StatTile, statGrid } from '@/ui/tiles/StatTile';
import { SummaryTile } from '@/ui/tiles/SummaryTile';
import { RowSwitch } from '@/ui/tiles/ThemedSwitch';
import { Example } from './Example';

const STATES = ['success', 'warning', 'neutral', 'lavender', 'danger', 'info'] as const;
const TABS = [
  { key: 'all', label: 'All', count: 128 },
  { key: 'low', label: 'Low stock', count: 3 },
  { key: 'out', label: 'Sold out', count: 0 },
  { key: 'archived', label: 'Archived' },
];

const Tiles = () => (
  <>
    <Example of={SummaryTile}>
      <SummaryTile
        label="Sales today"
        value="Rp 4.250.000"
        caption="42 orders"
        feedback="12% more than yesterday"
        actionLabel="Open the till"
        onAction={() => {}}
      />
    </Example>
    <Example of={[BentoGrid, BentoCell, BentoTile]}>
      <BentoGrid>
        <BentoCell>
          <BentoTile icon="package" label="Products" value="1.284" unit="items" caption="3 are running out" onPress={() => {}} />
        </BentoCell>
        <BentoCell>
          <BentoTile tone="ink" icon="users" label="Customers" value="356" />
        </BentoCell>
        {(['soft', 'success', 'warning', 'danger'] as const).map((tone) => (
          <BentoCell key={tone}>
            <BentoTile tone={tone} icon="activity" label={tone} value="24" caption="Since Monday" />
          </BentoCell>
        ))}
        <BentoCell span={2}>
          <BentoTile label="Orders" trailing={<StatusChip tone="success" label="Open" />}>
            <Input placeholder="A field on a tile" />
          </BentoTile>
        </BentoCell>
      </BentoGrid>
    </Example>
    <Example of={StatTile}>
      <View style={statGrid}>
        <StatTile icon="trending-up" label="Profit" value="Rp 1.120.000" caption="This week" />
        <StatTile label="Returned" value="Rp 84.000" color="#D92D20" />
      </View>
    </Example>
  </>
);

function Choices() {
  const [tab, setTab] = useState('all');
  const [query, setQuery] = useState('');
  return (
    <>
      <Example of={BentoSearch}>
        <BentoSearch value={query} onChangeText={setQuery} placeholder="Search products" />
      </Example>
      <Example of={ChipTabs}>
        <ChipTabs scroll options={TABS} value={tab} onChange={setTab} />
        <ChipTabs options={TABS} value={tab} onChange={setTab} />
      </Example>
      <Example of={[BentoChipRow, Chip]}>
        <BentoChipRow>
          <Chip label="Late" tone="danger" count={0} />
          <Chip label="Due today" tone="warning" count={2} active />
        </BentoChipRow>
      </Example>
    </>
  );
}

const Lists = () => (
  <>
    <Example of={[BentoList, BentoRow, BentoThumb, BentoIconButton, BentoIconChip]}>
      <BentoList>
        <BentoRow
          leading={<BentoThumb name="Kopi Susu" />}
          title="Kopi Susu Gula Aren"
          lines={['Rp 18.000', 'Stock 24']}
          trailing={<BentoIconButton icon="edit-2" label="Edit" />}
          onPress={() => {}}
        />
        <BentoRow
          leading={<BentoIconChip icon="truck" tone="warning" />}
          title="Delivery to Jalan Melati"
          lines={['Waiting for the courier']}
          trailing={<StatusChip tone="warning" label="Waiting" />}
        />
      </BentoList>
    </Example>
    <Example of={[GroupLabel, RowTile, TileRow, IconBadge]}>
      <GroupLabel>Group of rows</GroupLabel>
      <RowTile>
        <TileRow first onPress={() => {}}>
          <IconBadge name="settings" />
          <Txt>First row</Txt>
        </TileRow>
        <TileRow>
          <IconBadge name="bell" bg="#FFF1D6" tint="#B86E00" />
          <Txt>Second row</Txt>
        </TileRow>
      </RowTile>
    </Example>
    <Example of={StatusChip} row>
      {STATES.map((tone) => (
        <StatusChip key={tone} tone={tone} label={tone} />
      ))}
    </Example>
  </>
);

function Forms() {
  const [count, setCount] = useState('');
  const [isOpen, setOpen] = useState(true);
  return (
    <Example of={[FormCanvas, FormTile, QtyStepper, FieldError, BentoNote, RowSwitch]}>
      <FormCanvas>
        <FormTile title="Stock" hint="Counted on the shelf">
          <QtyStepper value={count} onChange={setCount} min={1} max={500} accessibilityLabel="Copies" />
          <QtyStepper value={count} onChange={setCount} tone="out" prefix="−" accessibilityLabel="Lost" />
          <FieldError message="Enter at least 1" />
          <BentoNote>Only you can see this.</BentoNote>
        </FormTile>
        <FormTile title="Online shop">
          <RowSwitch label="Open" value={isOpen} onValueChange={setOpen} />
          <RowSwitch label="Delivers" value={!isOpen} onValueChange={() => setOpen(!isOpen)} />
          <RowSwitch label="Locked" value disabled />
        </FormTile>
      </FormCanvas>
    </Example>
  );
}

const Boxes = () => (
  <>
    <Example of={[SectionCard, Inset, StatTile]}>
      <SectionCard title="Insets" subtitle="On a card and on the page">
        <Inset>
          <Txt>An inset on a card</Txt>
        </Inset>
        <Inset tone="warning" invalid>
          <Txt>Something is missing</Txt>
        </Inset>
        <View style={statGrid}>
          <StatTile label="Paid" value="12" />
          <StatTile label="Open" value="3" />
        </View>
      </SectionCard>
      <Inset>
        <Txt>An inset on the page</Txt>
      </Inset>
    </Example>
    <Example of={Notice}>
      <Notice icon="info" tone="info">
        <Txt>Prices include tax.</Txt>
      </Notice>
    </Example>
    <Example of={[Pressable, ThemedText]}>
      <Pressable>
        <Inset>
          <ThemedText type="code">8H2K-9QPD</ThemedText>
        </Inset>
      </Pressable>
    </Example>
  </>
);

const WEEK = ['Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat', 'Sun'].map((label, i) => ({
  label,
  value: [420, 380, 510, 460, 890, 1240, 760][i] * 1000,
}));
const MONTH = Array.from({ length: 30 }, (_, i) => ({ label: `${i + 1} Jun`, value: 40 + ((i * 37) % 60) }));
const PERIODS = [
  { key: 'week', label: 'This week' },
  { key: 'month', label: 'This month' },
];

function Charts() {
  const [period, setPeriod] = useState('week');
  return (
    <Example of={[TileTitle, BarChart, StackedSplit, RankedList]}>
      <ChipTabs options={PERIODS} value={period} onChange={setPeriod} />
      <BentoTile>
        <TileTitle icon="bar-chart-2" title="Sales" hint="Rupiah" />
        <BarChart data={period === 'week' ? WEEK : MONTH} formatValue={(value) => compactIdr(value, 'en')} />
      </BentoTile>
      <BentoTile>
        <TileTitle title="Payments" />
        <StackedSplit data={WEEK.slice(0, 4)} formatValue={(value) => compactIdr(value, 'en')} />
      </BentoTile>
      <BentoTile>
        <TileTitle title="Best days" />
        <RankedList data={WEEK.slice(4).map((day) => ({ ...day, display: compactIdr(day.value, 'en'), note: 'June' }))} />
      </BentoTile>
    </Example>
  );
}

export default function TileSection() {
  return (
    <>
      <Tiles />
      <Choices />
      <Lists />
      <Forms />
      <Boxes />
      <Charts />
      <Example of={Illustration} row>
        {(Object.keys(drawings) as IllustrationName[]).map((name) => (
          <Illustration key={name} name={name} />
        ))}
      </Example>
    </>
  );
}
