import { resource } from '../../resource';
import { CREW, type Domain, invalid } from '../../shop';

/** The shop's bank accounts, which the till shows for transfers. */
export const bankAccounts: Domain = (shop) => {
  resource(shop, 'mst-banks', { shared: true });
  // Only owners and admins may change bank accounts, because withdrawals are paid to these accounts.
  shop.api.on(['POST', 'PUT', 'DELETE'], '/bank-accounts/*', (c, next) => {
    shop.callerBut(c, CREW, 'Hanya pemilik atau admin');
    return next();
  });
  resource(shop, 'bank-accounts', {
    check({ bank_id, account_no, account_name }) {
      if (!shop.store.find('mst-banks', bank_id) || !account_name) throw invalid('Bank dan nama pemilik wajib diisi');
      if (!/\d/.test(String(account_no))) throw invalid('Nomor rekening tidak valid');
    },
  });
};
