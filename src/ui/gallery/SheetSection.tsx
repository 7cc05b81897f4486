import { type ReactNode, useState } from 'react';
import { Button } from '@/kit/Button';
import { Input } from '@/kit/Input';
import { ListRow } from '@/kit/ListRow';
import { Txt } from '@/kit/Txt';
import { BottomSheet } from '@/ui/sheet/BottomSheet';
import { Sheet } from '@/ui/sheet/Sheet';
import {
  SkeletonForm,
  SkeletonHero,
  SkeletonList,
  SkeletonRows,
  SkeletonSection,
  SkeletonStats,
  SkeletonText,
} from '@/ui/skeleton/layouts';
import { ToastProvider, useToast } from '@/ui/toast/ToastProvider';
import { Example } from './Example';

const CITIES = ['Bandung', 'Denpasar', 'Jakarta', 'Makassar', 'Malang', 'Medan', 'Padang', 'Semarang', 'Surabaya', 'Yogyakarta'];

function Opener({ title, sheet }: { title: string; sheet: (open: boolean, close: () => void) => ReactNode }) {
  const [open, setOpen] = useState(false);
  return (
    <>
      <Button label={title} variant="surface" onPress={() => setOpen(true)} />
      {sheet(open, () => setOpen(false))}
    </>
  );
}

function Sheets() {
  const toast = useToast();
  return (
    <>
      <Opener
        title="Long list"
        sheet={(open, close) => (
          <Sheet visible={open} onClose={close} title="Kota" subtitle="Pilih satu" maxHeightRatio={0.8} bodyStyle={{ gap: 8 }}>
            {[...CITIES, ...CITIES.map((city) => `${city} Barat`)].map((city) => (
              <ListRow key={city} title={city} onPress={() => toast.info(city)} />
            ))}
          </Sheet>
        )}
      />
      <Opener
        title="Form"
        sheet={(open, close) => (
          <Sheet
            visible={open}
            onClose={close}
            title="Ubah produk"
            avoidKeyboard
            footer={
              <Button
                label="Simpan"
                onPress={() => {
                  toast.success('Produk disimpan');
                  close();
                }}
              />
            }
          >
            <Input placeholder="Nama produk" />
          </Sheet>
        )}
      />
      <Opener
        title="Owner keeps it open"
        sheet={(open, close) => (
          <BottomSheet open={open} onClose={() => toast.error('Simpan kode Anda dulu')}>
            <Txt style={{ padding: 18 }}>8H2K-9QPD</Txt>
            <Button label="Saya sudah menyimpannya" onPress={close} />
          </BottomSheet>
        )}
      />
    </>
  );
}

function Toasts() {
  const toast = useToast();
  return (
    <>
      <Button label="Success" variant="success" onPress={() => toast.success('Pesanan diterima')} />
      <Button
        label="Error"
        variant="danger"
        onPress={() => toast.error('Gagal menyimpan. Periksa koneksi Anda, lalu coba lagi.')}
      />
      <Button label="Info" variant="soft" onPress={() => toast.info('Pesanan baru #1042')} />
      <Button label="Warning" variant="soft" onPress={() => toast.warning('Stok kopi tinggal 2')} />
    </>
  );
}

const Skeletons = () => (
  <>
    <Example of={SkeletonText}>
      <SkeletonText />
    </Example>
    <Example of={SkeletonRows}>
      <SkeletonRows count={1} />
    </Example>
    <Example of={SkeletonList}>
      <SkeletonList count={2} />
    </Example>
    <Example of={SkeletonStats}>
      <SkeletonStats count={2} />
    </Example>
    <Example of={SkeletonHero}>
      <SkeletonHero />
    </Example>
    <Example of={SkeletonSection}>
      <SkeletonSection rows={1} />
    </Example>
    <Example of={SkeletonForm}>
      <SkeletonForm fields={2} />
    </Example>
  </>
);

export default function SheetSection() {
  return (
    <>
      <Example of={[Sheet, BottomSheet]}>
        <Sheets />
      </Example>
      <Example of={ToastProvider}>
        <Toasts />
      </Example>
      <Skeletons />
    </>
  );
}
