import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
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

const Wrap = ({ children }: { children: ReactNode }) => (
  <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 }}>{children}</View>
);

export default function KitSection() {
  const [search, setSearch] = useState('kopi');
  const [chip, setChip] = useState<string>('all');
  const [period, setPeriod] = useState('week');
  const [name, setName] = useState('');
  return (
    <>
      <AppHeader
        title="Toko Melati"
        subtitle="Buka sampai 21.00"
        avatarText="TM"
        right={<IconButton icon="bell" label="Notifikasi" badge={120} />}
        style={{ paddingHorizontal: 0 }}
      />
      <SearchField value={search} onChangeText={setSearch} onScan={() => setSearch('8991002101234')} />
      <ChipRow items={CHIPS} value={chip} onChange={setChip} style={{ marginHorizontal: -16 }} />
      <Segmented
        options={[
          { key: 'day', label: 'Hari ini' },
          { key: 'week', label: 'Minggu', icon: 'calendar' },
          { key: 'chart', icon: 'bar-chart-2' },
        ]}
        value={period}
        onChange={setPeriod}
      />

      <SectionTitle title="Tombol" action="Lihat semua" />
      <Wrap>
        {BUTTONS.map((variant) => (
          <Button key={variant} variant={variant} label={variant} size="sm" />
        ))}
      </Wrap>
      <Wrap>
        <Button label="Simpan" icon="check" />
        <Button label="Simpan" loading disabled />
        <Button label="Simpan" disabled />
      </Wrap>
      <Button label="Bayar Rp 125.000" size="lg" iconRight="arrow-right" block />
      <Wrap>
        {ICON_BUTTONS.map((variant, i) => (
          <IconButton key={variant} variant={variant} icon="edit-2" label={variant} badge={i} disabled={i === 2} />
        ))}
        <Avatar text="AB" color="#FFD9A8" />
      </Wrap>
      <Wrap>
        {PILLS.map((tone) => (
          <StatusPill key={tone} tone={tone} label={tone} />
        ))}
      </Wrap>
      <Wrap>
        {WELLS.map((tone) => (
          <IconWell key={tone} icon="package" tone={tone} size={32} />
        ))}
      </Wrap>

      <SectionTitle title="Isian" />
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

      <SectionTitle title="Daftar" />
      <ListRow
        icon="package"
        title="Kopi susu gula aren"
        subtitle="Stok 12"
        right={<IconButton icon="more-vertical" label="Aksi" variant="plain" size={36} />}
        onPress={() => {}}
      />
      <ListRow
        icon="alert-triangle"
        tone="warning"
        title="Roti bakar"
        subtitle="Tinggal sedikit, pesan lagi sebelum akhir pekan supaya tidak kehabisan"
        right={<StatusPill tone="warning" label="Menipis" />}
      />
      <Card>
        <ListRow boxed={false} leading={<Avatar text="S" size={40} />} title="Sari" subtitle="Kasir" onPress={() => {}} />
        <Divider />
        <KeyValue label="Subtotal" value="Rp 118.000" />
        <KeyValue label="Diskon" value="- Rp 5.000" />
        <Divider dashed />
        <KeyValue label="Total" value="Rp 113.000" strong />
      </Card>
      <View>
        <Grid data={TILES} renderItem={(tile, i) => <QuickTile {...tile} tone={i} />} />
      </View>
      <View>
        <RowsSkeleton rows={1} />
      </View>
      <Card>
        <EmptyState
          title="Belum ada pesanan"
          subtitle="Pesanan baru muncul di sini"
          action={<Button label="Buat pesanan" size="sm" variant="soft" />}
        />
      </Card>

      <SectionTitle title="Tulisan" />
      {TEXTS.map((variant) => (
        <Txt key={variant} v={variant}>
          {variant} Rp 12.500
        </Txt>
      ))}
      <BottomBar>
        <Button label="Simpan" block />
      </BottomBar>
    </>
  );
}
