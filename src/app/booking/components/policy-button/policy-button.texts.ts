import { textTable } from '@app/core/language/text-table';
import { PolicyColor } from '../../passengers/policy-color';

export const policyButtonTexts = textTable<Record<PolicyColor, string>>(
  { success: '符合差标', warning: '违规可以预订', danger: '违规不可预订', secondary: '' },
  {
    success: 'within policy',
    warning: 'out of policy, bookable',
    danger: 'out of policy, not bookable',
    secondary: '',
  },
);
