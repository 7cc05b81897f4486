type Option = [name: string, price: number, mark?: 'default' | 'sold out'];
type Group = { type: 'SELECT' | 'MULTISELECT' | 'MULTISELECTQTY'; required?: boolean; most?: number; options: Option[] };

/** Add-on groups by name, with at least one of each type. Only the first group is required. */
export const ADDONS = {
  'Level Pedas': {
    type: 'SELECT',
    required: true,
    most: 1,
    options: [
      ['Tidak pedas', 0],
      ['Sedang', 0],
      ['Pedas sekali', 1000],
    ],
  },
  Sambal: {
    type: 'MULTISELECT',
    most: 2,
    options: [
      ['Sambal terasi', 2000],
      ['Sambal ijo', 2000],
      ['Sambal dadak', 2500],
      ['Sambal matah', 3000, 'sold out'],
    ],
  },
  Tambahan: {
    type: 'MULTISELECTQTY',
    most: 3,
    options: [
      ['Telur ceplok', 4000],
      ['Kerupuk', 1500],
      ['Tempe mendoan', 2500],
    ],
  },
  Gula: {
    type: 'SELECT',
    most: 1,
    options: [
      ['Normal', 0, 'default'],
      ['Sedikit gula', 0],
      ['Tanpa gula', 0],
    ],
  },
} satisfies Record<string, Group>;

export type AddonGroupData = Group;
