import { Methods } from '../protocol';
import { apiConfigMethods } from './api-config';
import { appServiceMethods } from './app-services';
import { identityMethods } from './identity';
import { wechatMethods } from './wechat';

export const methods: Methods = {
  ...apiConfigMethods,
  ...appServiceMethods,
  ...identityMethods,
  ...wechatMethods,
};
