import { accounts } from './domains/accounts';
import { branches } from './domains/branches';
import { broadcasts } from './domains/broadcasts';
import { catalog } from './domains/catalog';
import { checkout } from './domains/checkout';
import { clientErrors } from './domains/clientErrors';
import { content } from './domains/content';
import { customers } from './domains/customers';
import { expenses } from './domains/expenses';
import { media } from './domains/media';
import { notificationSettings } from './domains/notificationSettings';
import { notifications } from './domains/notifications';
import { onboarding } from './domains/onboarding';
import { places } from './domains/places';
import { recovery } from './domains/recovery';
import { reports } from './domains/reports';
import { sales } from './domains/sales';
import { session } from './domains/session';
import { shopProfile } from './domains/shopProfile';
import { stock } from './domains/stock';
import { till } from './domains/till';
import { transfers } from './domains/transfers';
import { type Domain, Shop } from './shop';

/** In this order: a path that is answered twice belongs to the first who asked for it. */
const domains: Domain[] = [
  session,
  accounts,
  recovery,
  clientErrors,
  places,
  shopProfile,
  branches,
  transfers,
  notifications,
  media,
  content,
  broadcasts,
  catalog,
  customers,
  checkout,
  expenses,
  sales,
  stock,
  reports,
  till,
  notificationSettings,
  onboarding,
];

export function createShop(log?: (line: string) => void): Shop {
  const shop = new Shop(log);
  for (const domain of domains) domain(shop);
  return shop;
}
