import { decode, rawParameter } from '@app/core/routing/paths';

const KEYS = [
  'App_Path',
  'hrid',
  'hrName',
  'costCenterId',
  'costCenterName',
  'organizationId',
  'organizationName',
  'policyId',
  'policyName',
  'roleIds',
  'roleNames',
] as const;

export type Invitation = Record<(typeof KEYS)[number], string>;

/** The contents of an HR department's QR code; undefined for any other text. */
export function readInvitation(text: string): Invitation | undefined {
  if (!/app_path/i.test(text)) return undefined;
  const query = text.slice(text.indexOf('?') + 1);
  return Object.fromEntries(KEYS.map((key) => [key, decode(rawParameter(query, key) ?? '')])) as Invitation;
}
