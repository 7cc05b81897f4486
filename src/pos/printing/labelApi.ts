/*
 * Sends the three label requests of the till and brings their failures into one shape. Preview and
 * render data take the same body, so a job can be checked and then printed unchanged. `failureOf`
 * gives `labelErrorMessage` its input, whether the server refused or the request failed.
 */
import type { LabelJobRequest, LabelPreviewResult, LabelRenderData, LabelTemplate } from '@/lib/labels/records';
import { type Context, call } from '@/pos/data/api';
import type { PosCallback, PosResult } from '@/pos/data/request';
import type { LabelFailure } from './labelJob';

/**
 * The list may be shared for 300,000 ms, which is five minutes.
 */
export const labelTemplates = (callback: PosCallback<LabelTemplate[]>, context: Context) =>
  call('get', 'api/labels/templates', callback, context, { share: { ttlMs: 300_000 } });
export const labelPreview = (callback: PosCallback<LabelPreviewResult>, context: Context, body: LabelJobRequest) =>
  call('post', 'api/labels/preview', callback, context, { body });
export const labelRenderData = (callback: PosCallback<LabelRenderData>, context: Context, body: LabelJobRequest) =>
  call('post', 'api/labels/render-data', callback, context, { body });

/** Returns the refusal or error of a response. A refusal can have the HTTP status 200. */
export const failureOf = ({ response, error }: PosResult): LabelFailure | null =>
  response?.status === false ? { response: { status: 200, data: response } } : error;
