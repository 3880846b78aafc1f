import { HttpBackend, provideHttpClient } from '@angular/common/http';
import { provideLocationMocks } from '@angular/common/testing';
import { provideEnvironmentInitializer, provideZoneChangeDetection } from '@angular/core';
import { provideRouter } from '@angular/router';
import { fillAppHelper } from '@app/core/start/fill-app-helper';
import { provideIonic } from '@app/core/start/provide-ionic';
import { StorageService } from '@app/core/storage/storage.service';
import { FakeApi } from './fake-api';

function storageInMemory(): StorageService {
  const values = new Map<string, unknown>();
  return {
    get: async <T>(key: string) => structuredClone(values.get(key)) as T,
    set: async (key, value) => void values.set(key, structuredClone(value)),
  };
}

/** The providers of every unit test: no network, an empty device store, and a router that accepts any path. */
export const testProviders = [
  provideZoneChangeDetection(),
  provideHttpClient(),
  { provide: HttpBackend, useExisting: FakeApi },
  { provide: StorageService, useFactory: storageInMemory },
  provideRouter([{ path: '**', children: [] }]),
  provideLocationMocks(),
  provideIonic({ mode: 'ios', animated: false }),
  provideEnvironmentInitializer(fillAppHelper),
];
