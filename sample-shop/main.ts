import { createShop } from './createShop';
import { PINS, readyCode } from './data/pins';
import { PASSWORD, SHOPS, STAFF, TWO_FACTOR_SHOP } from './data/shops';
import { startServer } from './server';

async function main() {
  const wanted = Number(process.env.PORT) || 4100;
  const shop = createShop((line) => console.log(line));
  // The folder of a built app, or the address of the bundler.
  const app = process.argv[2];
  const running = await startServer(shop, wanted, app).catch((error) => {
    // A separate app expects the shop on exactly this port. If the shop also serves the app, any free port works.
    if (error.code !== 'EADDRINUSE' || !app) throw new Error(`Port ${wanted} is taken. Another one: PORT=…`, { cause: error });
    return startServer(shop, 0, app);
  });

  const accounts = SHOPS.map(
    (shopRow) => `${`  owner@${shopRow.shop_username}.test`.padEnd(28)}${shopRow.shop_name} (${shopRow.shop_type})`,
  );
  console.log(`
${app ? 'Korvanta is ready' : 'The sample shop is ready'}:  ${running.url}

Sign in with one of these, password ${PASSWORD}
${accounts.join('\n')}
Staff of each shop: ${STAFF.map((staff) => `${staff.name}@…`).join(', ')}
At a till of its own: shop ${SHOPS[0].shop_username}, staff kasir.${SHOPS[0].shop_username}
  to share it, enrol it under Settings > Staff & PIN: ${SHOPS.map((shopRow) => `${shopRow.shop_username} ${readyCode(shopRow.id)}`).join(', ')}
  and lock it. PINs: ${STAFF.map((staff) => `${staff.staff_name} ${PINS[staff.staff_role]}`).join(', ')}
${TWO_FACTOR_SHOP}'s owner has a second step; its codes, and all mails: ${running.url}/mails
`);
}

main();
