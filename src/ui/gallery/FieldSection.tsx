import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/kit/Button';
import { Card } from '@/kit/Card';
import { FloatingTabBar } from '@/kit/FloatingTabBar';
import { QrCode } from '@/kit/QrCode';
import { Grid, KeyValue } from '@/kit/Rows';
import { Txt } from '@/kit/Txt';
import { whatsappUrl } from '@/lib/links/phone';
import { buildCsv, safeCell } from '@/lib/text/csv';
import { matching } from '@/lib/text/search';
import { monthGrid, monthTitle } from '@/lib/time/monthGrid';
import { openLink } from '@/platform/apps/openLink';
import { exportCsv } from '@/platform/files/shareFile';
import { ClosedPage } from '@/ui/ClosedPage';
import { RetryLine } from '@/ui/crud/StateBlocks';
import { useCrudForm } from '@/ui/crud/useCrudForm';
import { ColorField } from '@/ui/fields/ColorField';
import { FieldRow } from '@/ui/fields/FieldRow';
import { MoneyField, NumberField } from '@/ui/fields/NumberField';
import { CrudMultiSelectField } from '@/ui/fields/SelectFields';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { ClockField, DayField } from '@/ui/fields/TimeFields';
import { InfoRow, MoneyRow } from '@/ui/InfoRow';
import { PeriodPicker, periodOf } from '@/ui/PeriodPicker';
import { ScanSheet } from '@/ui/ScanSheet';
import { SearchPicker } from '@/ui/SearchPicker';
import { Example } from './Example';

const GOODS = ['Kopi susu', 'Kopi hitam', 'Teh melati', 'Roti bakar'].map((name, i) => ({ name, code: `899000${i}` }));
const WEEKDAYS = ['Minggu', 'Senin', 'Selasa'].map((label, value) => ({ value, label }));
const TABS = ['home', 'file-text', 'package', 'grid'].map((icon, i) => ({
  key: icon,
  label: icon,
  icon,
  focused: i === 0,
  onPress() {},
}));

export default function FieldSection() {
  const form = useCrudForm({
    days: '30',
    weight: '1.5',
    price: '1250000',
    day: '2025-03-09',
    clock: '',
    color: '#0EA5E9',
    shown: true,
    open: [1, 2],
  });
  const [period, setPeriod] = useState(() => periodOf('thisMonth'));
  const [picked, setPicked] = useState<string[]>([]);
  return (
    <>
      <Example of={[NumberField, MoneyField, DayField, ClockField, FieldRow, ColorField, SwitchRow]}>
        <NumberField {...form.pick('days')} label="Masa berlaku" unit="hari" maxDigits={3} />
        <NumberField {...form.pick('weight')} label="Berat" unit="kg" decimals={2} />
        <MoneyField {...form.pick('price')} label="Harga" max={1_000_000} />
        <FieldRow>
          <DayField {...form.pick('day')} label="Tanggal" />
          <ClockField {...form.pick('clock')} label="Jam buka" />
        </FieldRow>
        <CrudMultiSelectField {...form.many('open')} label="Hari buka" options={WEEKDAYS} />
        <ColorField {...form.pick('color')} label="Warna" colors={['#F97316', '#0EA5E9', '#22C55E']} />
        <SwitchRow {...form.toggle('shown')} title="Tampil di toko" hint="Pembeli bisa melihat dan memesannya." />
      </Example>
      <Example of={PeriodPicker}>
        <PeriodPicker value={period} onChange={setPeriod} />
      </Example>
      <Example of={[SearchPicker, ScanSheet]}>
        <SearchPicker
          placeholder="Cari kopi"
          scanLabel="Pindai barcode"
          search={(term) => ({
            queryKey: ['gallery', term],
            queryFn: async () => [...matching(GOODS, term, ({ name, code }) => [name, code])],
          })}
          describe={({ name, code }) => ({
            key: code,
            title: name,
            subtitle: code,
            figure: 'Stok 12',
            codes: [code],
            picked: picked.includes(code),
          })}
          onSelect={({ code }) => setPicked([...picked, code])}
        />
        <Txt v="tiny">Also see ProductSearchPicker and StockProductPicker in features/catalogue/products.</Txt>
      </Example>
      <Example of={[InfoRow, MoneyRow, KeyValue]}>
        <Card style={{ gap: 10 }}>
          <InfoRow icon="user" label="Pelanggan" value="Sari Wulandari" />
          <InfoRow icon="clock" label="Jatuh tempo" value="Lewat 3 hari" danger />
          <KeyValue label="Alamat kirim" value="Jalan Kenanga Raya nomor 128, Kelurahan Sukamaju, Bandung" />
          <MoneyRow label="Uang muka" value="Rp 50.000" />
          <MoneyRow label="Total" value="Rp 250.000" strong />
        </Card>
      </Example>
      <Example of={RetryLine}>
        <RetryLine message="Daftar ini gagal diperbarui." onRetry={() => {}} />
      </Example>
      <Example of={[QrCode, exportCsv, openLink]} row>
        <QrCode value="https://melati.korvanta.shop/?tbl=4" size={120} />
        <Button
          variant="soft"
          label="CSV"
          onPress={() => exportCsv('barang', buildCsv([['Nama', ({ name }) => safeCell(name)]], GOODS))}
        />
        <Button variant="soft" label="Chat" onPress={() => openLink(whatsappUrl('0800 0000 0000'))} />
      </Example>
      <Example of={monthGrid}>
        <Txt v="bodyBold">{monthTitle('2025-03', 'id')}</Txt>
        <Grid
          columns={7}
          gap={0}
          data={monthGrid('2025-03').flat()}
          renderItem={({ number, inMonth }) => inMonth && <Txt>{number}</Txt>}
        />
      </Example>
      <Example of={FloatingTabBar}>
        <View style={{ height: 102 }}>
          <FloatingTabBar items={TABS} center={<Button size="lg" label="+" />} />
        </View>
      </Example>
      <Example of={ClosedPage}>
        <Txt v="small">A whole page: open /gallery/example as a cashier.</Txt>
      </Example>
    </>
  );
}
