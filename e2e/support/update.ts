import { StandInServer } from '../../server/stand-in-server';
import { offeredUpdate } from '../../server/world/updates';
import { FakePhone } from '../../src/testing/fake-phone';

export function offerVersion(server: StandInServer, Version: string, more: Record<string, unknown> = {}) {
  offeredUpdate(server.world).record = { Version, EnabledHcpUpdate: true, EnabledAppUpdate: true, ...more };
}

/** Stops the phone at a step, and returns a function that lets it go on. */
export function holdAt(phone: FakePhone, heldStep: string): () => void {
  let release: (value: undefined) => void;
  const released = new Promise<undefined>((resolve) => (release = resolve));
  phone.trouble = (step) => (step === heldStep ? released : undefined);
  return () => release(undefined);
}
