import { addTexts } from '@/lib/texts';

const texts = addTexts({
  'addons.total': { id: 'Add-on', en: 'Add-ons' },
  'addons.caption': { id: 'Pilihan tambahan', en: 'Extra choices' },
  'addons.options': { id: 'Pilihan', en: 'Options' },
  'addons.onThisPage': { id: 'di halaman ini', en: 'on this page' },
  'addons.add': { id: 'Tambah add-on', en: 'Add add-on' },
  'addons.search': { id: 'Cari add-on', en: 'Search add-on' },
  'addons.unnamed': { id: 'Add-on tanpa nama', en: 'Unnamed add-on' },
  'addons.noType': { id: 'Tanpa tipe', en: 'No type' },
  'addons.optionCount': { id: '{{count}} pilihan', en: '{{count}} options' },
  'addons.loadFailed': { id: 'Add-on gagal dimuat', en: 'Add-ons not loaded' },
  'addons.emptyTitle': { id: 'Belum ada add-on', en: 'No add-ons yet' },
  'addons.emptyDescription': {
    id: 'Tawarkan topping, level gula, dan tambahan lain.',
    en: 'Offer toppings, sugar levels and other extras.',
  },
  'addons.emptyAction': {
    id: 'Ketuk “Tambah add-on” untuk membuat yang pertama.',
    en: 'Tap “Add add-on” to create your first one.',
  },
  'addons.noMatch': { id: 'Tidak ada add-on yang cocok.', en: 'No add-on matches your search.' },
  'addons.duplicate': { id: 'Duplikat', en: 'Duplicate' },
  'addons.copySuffix': { id: '(salinan)', en: '(copy)' },
  'addons.created': { id: 'Add-on dibuat', en: 'Add-on created' },
  'addons.updated': { id: 'Add-on diperbarui', en: 'Add-on updated' },
  'addons.deleted': { id: 'Add-on dihapus', en: 'Add-on deleted' },
  'addons.partlySaved': {
    id: 'Add-on tersimpan, tetapi belum semua pilihannya. {{reason}}',
    en: 'The add-on is saved, but not all of its options. {{reason}}',
  },

  'addons.summary.requiredPick': { id: 'Wajib, pilih {{count}}', en: 'Required, pick {{count}}' },
  'addons.summary.pick': { id: 'Pilih {{count}}', en: 'Pick {{count}}' },
  'addons.summary.requiredPickRange': { id: 'Wajib, pilih {{min}}–{{max}}', en: 'Required, pick {{min}}–{{max}}' },
  'addons.summary.pickRange': { id: 'Pilih {{min}}–{{max}}', en: 'Pick {{min}}–{{max}}' },
  'addons.summary.upTo': { id: 'Pilih hingga {{count}}', en: 'Pick up to {{count}}' },
  'addons.summary.requiredAtLeast': { id: 'Wajib, minimal {{count}}', en: 'Required, at least {{count}}' },
  'addons.summary.required': { id: 'Wajib', en: 'Required' },
  'addons.summary.atLeast': { id: 'Minimal {{count}}', en: 'At least {{count}}' },
  'addons.summary.optional': { id: 'Opsional', en: 'Optional' },
  'addons.summary.soldOut': { id: '{{count}} habis', en: '{{count}} sold out' },

  'addons.createAddon': { id: 'Add-on baru', en: 'New add-on' },
  'addons.editAddon': { id: 'Ubah add-on', en: 'Edit add-on' },
  'addons.formHint': {
    id: 'Pilihan tambahan yang dipilih pembeli bersama produk, mis. level gula atau topping.',
    en: 'Extra choices buyers pick with a product, e.g. sugar level or toppings.',
  },
  'addons.infoTile': { id: 'Info add-on', en: 'Add-on info' },
  'addons.addonName': { id: 'Nama add-on', en: 'Add-on name' },
  'addons.addonNameRequired': { id: 'Nama add-on wajib diisi', en: 'Add-on name is required' },
  'addons.addonType': { id: 'Tipe', en: 'Type' },
  'addons.typeHint': {
    id: 'Isi SELECT bila pembeli hanya boleh memilih satu.',
    en: 'Type SELECT when buyers may pick only one option.',
  },
  'addons.onlyOne': { id: 'Hanya satu', en: 'Only one' },
  'addons.several': { id: 'Boleh beberapa', en: 'Several' },
  'addons.description': { id: 'Deskripsi', en: 'Description' },
  'addons.imageTile': { id: 'Gambar', en: 'Image' },

  'addons.optionsTile': { id: 'Daftar pilihan', en: 'Options' },
  'addons.optionsHint': {
    id: 'Tiap pilihan bisa punya harga tambahan. Pilihan yang dihapus tidak tampil ke pembeli.',
    en: 'Each option can carry an extra price. Removed options are hidden from buyers.',
  },
  'addons.addDetailRow': { id: 'Tambah pilihan', en: 'Add option' },
  'addons.noDetailRows': { id: 'Belum ada pilihan', en: 'No options yet' },
  'addons.detailNumber': { id: 'Pilihan {{index}}', en: 'Option {{index}}' },
  'addons.detailName': { id: 'Nama pilihan', en: 'Option name' },
  'addons.optionNameRequired': { id: 'Nama pilihan wajib diisi', en: 'Option name is required' },
  'addons.price': { id: 'Harga', en: 'Price' },
  'addons.soldOut': { id: 'habis', en: 'sold out' },
  'addons.optionAvailable': { id: 'Tersedia', en: 'Available' },
  'addons.optionAvailableHelper': {
    id: 'Matikan bila habis: tetap tampil, tetapi tidak bisa dipilih.',
    en: 'Turn off when sold out: it stays in sight but cannot be picked.',
  },
  'addons.defaultFlag': { id: 'Pilihan awal', en: 'Preselection' },
  'addons.defaultFlagHelper': {
    id: 'Pada tipe SELECT, pilihan Default sudah terpilih di kasir.',
    en: 'With the type SELECT, the till starts on the Default option.',
  },
  'addons.ingredientsUsed': { id: 'Bahan yang dipakai', en: 'Ingredients used' },
  'addons.ingredientsSaveFirst': {
    id: 'Simpan dulu untuk mengatur bahan pilihan ini.',
    en: 'Save first to set this option’s ingredients.',
  },
  'addons.removeDetail': { id: 'Hapus pilihan', en: 'Remove option' },

  'addons.rulesTile': { id: 'Aturan pilihan', en: 'Selection rules' },
  'addons.isRequired': { id: 'Wajib dipilih', en: 'Required' },
  'addons.isRequiredHelper': { id: 'Pembeli harus memilih setidaknya satu.', en: 'Buyers must pick at least one.' },
  'addons.minSelect': { id: 'Paling sedikit', en: 'At least' },
  'addons.maxSelect': { id: 'Paling banyak', en: 'At most' },
  'addons.maxSelectPlaceholder': { id: 'Tanpa batas', en: 'No limit' },
  'addons.maxSelectHelper': { id: 'Kosongkan “Paling banyak” bila tidak ada batas.', en: 'Leave “At most” empty for no limit.' },
  'addons.maxSelectSingleHint': {
    id: 'Pada tipe SELECT pembeli hanya memilih satu.',
    en: 'With the type SELECT, buyers pick only one.',
  },
  'addons.minSelectInvalid': { id: 'Isi angka bulat, 0 atau lebih', en: 'Enter a whole number, 0 or more' },
  'addons.maxSelectInvalid': { id: 'Isi 1 atau lebih, atau kosongkan', en: 'Enter 1 or more, or leave it empty' },
  'addons.maxBelowMin': { id: 'Tidak boleh kurang dari jumlah paling sedikit', en: 'Cannot be below the least number' },
});

declare module '@/lib/texts' {
  interface TextKeys extends Record<keyof typeof texts, unknown> {}
}
