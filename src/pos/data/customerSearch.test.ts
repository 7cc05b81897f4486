import { customerSearch } from './customerSearch';

const customers = [
  { fullname: 'Rina Wijaya', email: 'rina@surel.test', phone: '081311200104' },
  { fullname: 'Bagus 11', email: null, phone: '+62 812-3456-7890' },
  { fullname: 'Tanpa Kontak' },
];

test.each([
  ['IJA', ['Rina Wijaya']],
  ['Rina@', ['Rina Wijaya']],
  ['0813', ['Rina Wijaya']],
  ['+62 813-1120-0104', ['Rina Wijaya']],
  ['081234567890', ['Bagus 11']],
  ['11', ['Rina Wijaya', 'Bagus 11']],
  [' kontak', ['Tanpa Kontak']],
  ['kontak ', []],
  ['', customers.map(({ fullname }) => fullname)],
])('the search "%s" finds %j', (search, found) => {
  expect(customerSearch(customers)(search).map(({ fullname }) => fullname)).toEqual(found);
});
