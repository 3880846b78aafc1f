import { Methods } from '../protocol';
import { apiConfigMethods } from './api-config';
import { identityMethods } from './identity';

export const methods: Methods = {
  ...apiConfigMethods,
  ...identityMethods,
};
