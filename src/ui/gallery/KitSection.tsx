import { useState } from 'react';
import { Avatar, IconWell, StatusPill } from '@/kit/Badges';
import { Button, IconButton } from '@/kit/Button';
import { Card } from '@/kit/Card';
import { ChipRow } from '@/kit/Chip';
import { EmptyState } from '@/kit/EmptyState';
import { Field, Input, SearchField } from '@/kit/Input';
import { ListRow, QuickTile } from '@/kit/ListRow';
import { Divider, Grid, KeyValue, RowsSkeleton, SectionTitle } from '@/kit/Rows';
import { AppHeader, BottomBar } from '@/kit/Screen';
import { Segmented } from '@/kit/Segmented';
import { Txt, type TxtVariant } from '@/kit/Txt';
import { Example } from './Example';

const TEXTS: TxtVariant[] = ['display', 'title', 'heading', 'body', 'bodyBold', 'small', 'smallBold', 'muted', 'tiny', 'label'];
const BUTTONS = ['primary', 'ink', 'soft', 'surface', 'danger', 'dangerSolid', 'ghost', 'success'] as const;
const ICON_BUTTONS = ['surface', 'ink', 'primary', 'soft', 'plain', 'danger'] as const;
const PILLS = ['neutral', 'primary', 'success', 'warning', 'danger', 'info', 'ink'] as const;
const WELLS = [0, 1, 2, 3, 4, 'primary', 'success', 'warning', 'danger', 'info'] as const;
const CHIPS = [
  { key: 'all', label: 'Semua', count: 128 },
  { key: 'food', label: 'Makanan', icon: 'coffee', count: 0 },
  { key: 'low', label: 'Menipis', tone: 'warning', count: 7 },
  { key: 'out', label: 'Habis', tone: 'danger' },
] as const;
const TILES = [
  { icon: 'shopping-bag', title: 'Produk', subtitle: '128 barang' },
  { icon: 'file-text', title: 'Pesanan', subtitle: '4 belum dibayar' },
  { icon: 'users', title: 'Pelanggan', subtitle: 'Siapa saja yang sering datang' },
];

function Choices() {
  const [search, setSearch] = useState('kopi');
  const [chip, setChip] = useState<string>('all');
  const [period, setPeriod] = useState('week');
  return (
    <>
      <Example of={SearchField}>
        <SearchField value={search} onChangeText={setSearch} onScan={() => setSearch('8991002101234')} />
      </Example>
      <Example of={ChipRow}>
        <ChipRow items={CHIPS} value={chip} onChange={setChip} style={{ marginHorizontal: -16 }} />
      </Example>
      <Example of={Segmented}>
        <Segmented
          options={[
            { key: 'day', label: 'Hari ini' },
            { key: 'week', label: 'Minggu', icon: 'calendar' },
            { key: 'chart', icon: 'bar-chart-2', accessibilityLabel: 'Grafik' },
          ]}
          value={period}
          onChange={setPeriod}
        />
      </Example>
    </>
  );
}

const Buttons = () => (
  <>
    <Example of={Button} row>
      {BUTTONS.map((variant) => (
        <Button key={variant} variant={variant} label={variant} size="sm" />
      ))}
      <Button label="Simpan" icon="check" />
      <Button label="Simpan" loading disabled />
      <Button label="Simpan" disabled />
      <Button label="Bayar Rp 125.000" size="lg" iconRight="arrow-right" style={{ flexGrow: 1 }} />
    </Example>
    <Example of={IconButton} row>
      {ICON_BUTTONS.map((variant, i) => (
        <IconButton key={variant} variant={variant} icon="edit-2" label={variant} badge={i} disabled={i === 2} />
      ))}
    </Example>
  </>
);

const Badges = () => (
  <>
    <Example of={StatusPill} row>
      {PILLS.map((tone) => (
        <StatusPill key={tone} tone={tone} label={tone} />
      ))}
    </Example>
    <Example of={IconWell} row>
      {WELLS.map((tone) => (
        <IconWell key={tone} icon="package" tone={tone} size={32} />
      ))}
    </Example>
    <Example of={Avatar} row>
      <Avatar text="TM" />
      <Avatar text="AB" color="#FFD9A8" size={32} />
    </Example>
  </>
);

function Fields() {
  const [name, setName] = useState('');
  return (
    <Example of={[Field, Input]}>
      <Field label="Di halaman" hint="Tertulis di struk" required>
        <Input value={name} onChangeText={setName} placeholder="Nama toko" />
      </Field>
      <Card>
        <Field label="Di dalam kartu">
          <Input value={name} onChangeText={setName} placeholder="Nama toko" left={<Txt v="muted">Rp</Txt>} />
        </Field>
        <Field label="Salah isi" error="Isi dulu nama toko" hint="Tidak tampak">
          <Input value={name} onChangeText={setName} error />
        </Field>
        <Field label="Catatan" style={{ marginBottom: 0 }}>
          <Input multiline placeholder="Tulis di sini" />
        </Field>
      </Card>
    </Example>
  );
}

const Rows = () => (
  <>
    <Example of={ListRow}>
      <ListRow
        icon="package"
        title="Kopi susu gula aren"
        subtitle="Stok 12"
        chevron={false}
        control={<IconButton icon="more-vertical" label="Aksi" variant="plain" size={36} />}
        onPress={() => {}}
      />
      <ListRow
        icon="alert-triangle"
        tone="warning"
        title="Roti bakar"
        subtitle="Tinggal sedikit, pesan lagi sebelum akhir pekan supaya tidak kehabisan"
        right={<StatusPill tone="warning" label="Menipis" />}
      />
    </Example>
    <Example of={[Card, ListRow, Divider, KeyValue]}>
      <Card>
        <ListRow boxed={false} leading={<Avatar text="S" size={40} />} title="Sari" subtitle="Kasir" onPress={() => {}} />
        <Divider />
        <KeyValue label="Subtotal" value="Rp 118.000" />
        <KeyValue label="Diskon" value="- Rp 5.000" />
        <Divider dashed />
        <KeyValue label="Total" value="Rp 113.000" strong />
      </Card>
    </Example>
    <Example of={[Grid, QuickTile]}>
      <Grid data={TILES} renderItem={(tile, i) => <QuickTile {...tile} tone={i} />} />
    </Example>
    <Example of={RowsSkeleton}>
      <RowsSkeleton rows={1} />
    </Example>
    <Example of={EmptyState}>
      <EmptyState
        title="Belum ada pesanan"
        subtitle="Pesanan baru muncul di sini"
        action={<Button label="Buat pesanan" size="sm" variant="soft" />}
      />
    </Example>
  </>
);

export default function KitSection() {
  return (
    <>
      <Example of={AppHeader}>
        <AppHeader
          title="Toko Melati"
          subtitle="Buka sampai 21.00"
          avatarText="TM"
          right={<IconButton icon="bell" label="Notifikasi" badge={120} />}
          style={{ paddingHorizontal: 0 }}
        />
      </Example>
      <Choices />
      <Buttons />
      <Badges />
      <Fields />
      <Example of={SectionTitle}>
        <SectionTitle title="Daftar" action="Lihat semua" />
      </Example>
      <Rows />
      <Example of={Txt}>
        {TEXTS.map((variant) => (
          <Txt key={variant} v={variant}>
            {variant} Rp 12.500
          </Txt>
        ))}
      </Example>
      <Example of={BottomBar}>
        <BottomBar>
          <Button label="Simpan" block />
        </BottomBar>
      </Example>
    </>
  );
}
