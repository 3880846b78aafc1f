import { ApiService } from '@app/core/api/api.service';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { isAndroidShell } from '@app/core/shell';
import { ownDomain, ownHosts } from '../links/own-server';

let isInForce = false;

/**
 * Keeps a framed page of ours from leading its frame to a stranger. An iPhone's shell checks each address by itself
 * (`allow-navigation`). Nothing can widen the policy once it is in force, so it has to wait for the server's configuration.
 */
export async function limitFrames(): Promise<void> {
  if (isInForce || !isAndroidShell()) return;
  const hosts = await ownHosts();
  if (isInForce || !AppHelper.injector.get(ApiService).apiConfig) return;
  isInForce = true;
  const domain = ownDomain();
  // "http:" covers https as well. Without a scheme, a start page among the phone's files could frame only files.
  const sources = [...hosts, `${domain}:*`, `*.${domain}:*`].map((host) => `http://${host}`);
  const policy = document.createElement('meta');
  policy.httpEquiv = 'Content-Security-Policy';
  policy.content = `frame-src ${sources.join(' ')}`;
  document.head.append(policy);
}
