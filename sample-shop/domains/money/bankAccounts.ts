import { resource } from '../../resource';
import { type Domain, Refusal } from '../../shop';

/** The owner's side of the accounts that the till shows for transfers. */
export const bankAccounts: Domain = (shop) => {
  resource(shop, 'mst-banks', { shared: true });
  resource(shop, 'bank-accounts', {
    check({ bank_id, account_no, account_name }) {
      if (!shop.store.find('mst-banks', bank_id) || !account_name)
        throw new Refusal(422, 'VALIDATION_ERROR', 'Bank dan nama pemilik wajib diisi');
      if (!/\d/.test(String(account_no))) throw new Refusal(422, 'VALIDATION_ERROR', 'Nomor rekening tidak valid');
    },
  });
};
