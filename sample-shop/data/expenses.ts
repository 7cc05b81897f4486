type Cost = [name: string, category: string, amount: number, everyDays: number, notes?: string];

export const EXPENSES: Record<string, Cost[]> = {
  melati: [
    ['Sewa ruko', 'Rent', 1_200_000, 30, 'Dibayar di muka'],
    ['Gaji kasir', 'Salaries', 1_300_000, 30],
    ['Listrik dan air', 'Utilities', 420_000, 30],
    ['Internet', 'Utilities', 275_000, 30],
    ['Kantong belanja dan struk', 'Supplies', 95_000, 14],
    ['Iklan media sosial', 'Marketing', 150_000, 21],
    ['Servis lemari pendingin', 'Other', 250_000, 60],
  ],
  kenanga: [
    ['Sewa kios', 'Rent', 850_000, 30],
    ['Upah juru masak', 'Salaries', 1_100_000, 30],
    ['Gas 12 kg', 'Utilities', 215_000, 10],
    ['Kotak makan dan tisu', 'Supplies', 160_000, 14],
  ],
  anggrek: [
    ['Sewa tempat', 'Rent', 2_500_000, 30],
    ['Gaji penata rambut', 'Salaries', 3_600_000, 30, 'Dua orang'],
    ['Listrik dan air', 'Utilities', 650_000, 30],
    ['Handuk dan sarung tangan', 'Supplies', 180_000, 21],
    ['Cetak brosur', 'Marketing', 200_000, 45],
  ],
  dahlia: [
    ['Langganan perangkat lunak', 'Supplies', 450_000, 30],
    ['Internet', 'Utilities', 375_000, 30],
    ['Iklan media sosial', 'Marketing', 500_000, 14],
  ],
  teratai: [
    ['Sewa gudang', 'Rent', 1_200_000, 30],
    ['Upah bongkar pasang', 'Salaries', 900_000, 30],
    ['Servis kamera', 'Other', 350_000, 45],
  ],
};
