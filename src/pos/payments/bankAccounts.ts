import { PLATFORM_MEDIA } from '@/lib/links/addresses';
import apiRoot from '@/pos/data/apiRoot';
import { type PosCallback, posFetch } from '@/pos/data/request';

export type BankAccount = {
  id: number;
  account_no?: string | null;
  account_name?: string | null;
  banks?: { name?: string | null; logo_url?: string | null } | null;
};

export const allBankAccounts = (callback: PosCallback<BankAccount[]>, { token }: { token?: string }) =>
  posFetch({ method: 'get', url: `${apiRoot.API_URL}api/pos/bank-accounts?orderByDesc=created_at&`, token, callback });

export const bankLogo = ({ banks }: BankAccount) => banks?.logo_url && PLATFORM_MEDIA + banks.logo_url;
