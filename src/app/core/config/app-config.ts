import defaults from './default-settings.json';

type Settings = Omit<typeof defaults, 'developerAllowList'> & { developerAllowList: string[] };

/** Written into the bundle by the build, as JSON; see "Settings" in docs/release.md. */
declare const BUILD_SETTINGS: string;

function withBuildSettings(): Settings {
  const given: Record<string, unknown> = JSON.parse(BUILD_SETTINGS);
  const merged = Object.entries(defaults).map(([name, value]) => [
    name,
    typeof value === 'object' && !Array.isArray(value)
      ? { ...value, ...(given[name] as object) }
      : (given[name] ?? value),
  ]);
  return Object.fromEntries(merged);
}

const isLive = () => AppConfig.production && !AppConfig.mockProBuild;

/** The settings of this build. */
export const AppConfig = {
  ...withBuildSettings(),

  getApiUrl(): string {
    const { apiUrl, appDomain } = AppConfig;
    if (apiUrl) return apiUrl === 'self' ? location.origin : apiUrl;
    return isLive() ? `https://app.${appDomain.production}` : `http://test.app.${appDomain.debug}`;
  },

  getDefaultLogoUrl(): string {
    const { apiUrl, appDomain } = AppConfig;
    if (apiUrl) return `${AppConfig.getApiUrl()}/img/logo.png`;
    return `http://${isLive() ? `shared.${appDomain.production}` : `test.shared.${appDomain.debug}`}/img/logo.png`;
  },
};
