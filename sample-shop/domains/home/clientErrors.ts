import { bodyOf, type Domain, ok } from '../../shop';

/** Prints the errors of the app in the terminal. */
export const clientErrors: Domain = (shop) => {
  shop.api.post('/client-errors', async (c) => {
    const report = shop.store.add('client_errors', await bodyOf(c));
    shop.log(`The app reports an error: ${report.message}\n${report.stack}`);
    return c.json(ok(null));
  });
};
