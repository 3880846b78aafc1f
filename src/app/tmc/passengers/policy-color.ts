/** Within the policy, over it but bookable, not bookable; "secondary" when no policy applies. */
export type PolicyColor = 'success' | 'warning' | 'danger' | 'secondary';

export function policyColor({
  IsAllowBook,
  Rules,
}: {
  IsAllowBook?: boolean;
  Rules?: readonly unknown[] | null;
}): PolicyColor {
  if (!IsAllowBook) return 'danger';
  return Rules?.length ? 'warning' : 'success';
}
