import { isOn } from '@/lib/net/flags';
import type { KitchenStation, StationPayload } from './api';

export const STATION_COLORS = ['#F97316', '#0EA5E9', '#22C55E', '#EAB308', '#EF4444', '#A855F7', '#14B8A6', '#64748B'];

export const toDraft = (station?: KitchenStation, order = 1) => ({
  id: station?.id,
  name: station?.name ?? '',
  color: station?.color || STATION_COLORS[0],
  sort_order: String(station?.sort_order ?? order),
  target_minutes: String(station?.target_minutes ?? ''),
  printer_name: station?.printer_name ?? '',
  printer_id: station?.printer_id ?? '',
  is_default: isOn(station?.is_default),
  is_active: !station || isOn(station.is_active),
});

export type KitchenStationDraft = ReturnType<typeof toDraft>;

export const isTarget = (text: string): boolean => /^\d{0,3}$/.test(text.trim());

export const toPayload = (draft: KitchenStationDraft): StationPayload => ({
  name: draft.name.trim(),
  color: draft.color,
  sort_order: Number(draft.sort_order),
  target_minutes: draft.target_minutes.trim() ? Number(draft.target_minutes) : null,
  printer_name: draft.printer_name.trim() || null,
  printer_id: draft.printer_id.trim() || null,
  is_default: draft.is_default,
  ...(draft.id !== undefined && { is_active: draft.is_active }),
});
