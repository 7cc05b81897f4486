import { readInstant } from '@/lib/time/dates';

export type DnsRecord = { host: string; value: string };

export type CustomDomain = {
  id: number;
  domain: string;
  /** The status of the ownership: "verifying", "active", "failed" or "disabled". */
  status: string;
  /** The status of the certificate, for example "issuing", "issued" or "error". */
  ssl_status?: string | null;
  verified_at?: string | null;
  is_primary?: boolean | number | string;
  /** `a` is for root domains, such as "example.com". */
  dns?: { cname?: DnsRecord; txt?: DnsRecord; a?: DnsRecord | null } | null;
};

const PROPAGATION = 300_000;

export const isLive = ({ status, ssl_status }: CustomDomain) => status === 'active' && ssl_status === 'issued';

export function isRecentlyLive(domain: CustomDomain, now: number): boolean {
  const verified = readInstant(domain.verified_at);
  return isLive(domain) && verified !== undefined && now - verified < PROPAGATION;
}

/** Whether to keep re-reading the domain. */
export const isSettling = (domain: CustomDomain, now: number) =>
  domain.status === 'verifying' ||
  domain.ssl_status === 'issuing' ||
  // A re-read removes the notice "Your domain is live" after a few minutes.
  isRecentlyLive(domain, now);

export function statusLine({ status, ssl_status }: CustomDomain) {
  if (status === 'failed') return { dot: 'danger', label: 'Verification failed' } as const;
  if (status === 'disabled') return { dot: 'muted', label: 'Disabled' } as const;
  if (status !== 'active') return { dot: 'muted', label: 'Not verified' } as const;
  if (ssl_status === 'issued') return { dot: 'success', label: 'Live & secured' } as const;
  if (ssl_status === 'error') return { dot: 'danger', label: 'Not reachable' } as const;
  return { dot: 'warning', label: 'Setting up · issuing SSL' } as const;
}
