import { ApiService } from '@app/core/api/api.service';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { isAndroidShell } from '@app/core/shell';
import { ownDomain, ownHosts } from '../links/own-server';

let isInForce = false;

/**
 * Prevents our framed pages from navigating their frame to a foreign host. An iPhone's shell checks each address itself
 * (`allow-navigation`). An active policy cannot be extended, so this waits for the server's configuration.
 */
export async function limitFrames(): Promise<void> {
  if (isInForce || !isAndroidShell()) return;
  const hosts = await ownHosts();
  if (isInForce || !AppHelper.injector.get(ApiService).apiConfig) return;
  isInForce = true;
  const domain = ownDomain();
  // "http:" also covers https. Without a scheme, an app that runs from local files could only frame files.
  const sources = [...hosts, `${domain}:*`, `*.${domain}:*`].map((host) => `http://${host}`);
  const policy = document.createElement('meta');
  policy.httpEquiv = 'Content-Security-Policy';
  policy.content = `frame-src ${sources.join(' ')}`;
  document.head.append(policy);
}
