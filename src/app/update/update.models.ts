/** The server's offer. Its hashes detect damaged files, but they are no signature. */
export interface VersionRecord {
  Version?: string;
  EnabledHcpUpdate?: boolean;
  EnabledAppUpdate?: boolean;
  /** The zip of a hot update. */
  DownloadUrl?: string;
  Md5?: string;
  ApkDownloadUrl?: string;
  ApkMd5?: string;
  /** The user may decline, and is not told of a failure. */
  Ignore?: boolean;
  UpdateDescriptions?: string[];
  IsShowThirdPartyLogin?: boolean;
  isShowVConsole?: boolean;
}

export interface DownloadProgress {
  total: number;
  loaded: number;
  taskDesc: string;
}

export interface DownloadResult {
  hcpUpdateComplete: true;
  /** Empty outside the app shell, where nothing can be stored. */
  nativePath: string;
  url?: string;
}

/** Plugins call it outside Angular's zone. */
export type OnProgress = (progress: DownloadProgress) => void;

export type OnApkProgress = (progress: Partial<DownloadProgress & DownloadResult>) => void;
