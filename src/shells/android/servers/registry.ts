import { initialLanguage } from "../../../language/initial-language";
import { translate } from "../../../language/translate";
import {
  getNativePlugin,
  type RegisteredServer,
  type ServerRegistryState,
} from "../../../lib/native-plugins";
import type { MobileCore, MobileState } from "../mobile-core";

/** Asks for the servers that the app knows; returns the end. */
export function loadServers(app: MobileCore): () => void {
  const guard = app.guards.latest("servers");
  getNativePlugin("ServerRegistry")
    .listServers()
    .then(
      (registry) => guard.apply(() => app.patch({ registry, registryLoading: false })),
      (error) =>
        guard.apply(() => {
          app.fail(error);
          app.patch({ registryLoading: false });
        }),
    );
  return () => app.guards.bump("servers");
}

/** Runs what the person asked of the registry, one thing at a time. */
async function change(app: MobileCore, ask: () => Promise<Partial<MobileState>>): Promise<void> {
  if (app.state.registryBusy) return;
  app.patch({ registryBusy: true, errorMessage: undefined });
  try {
    app.patch(await ask());
  } catch (error) {
    app.fail(error);
  } finally {
    app.patch({ registryBusy: false });
  }
}

const changeServers = (app: MobileCore, ask: () => Promise<ServerRegistryState>) =>
  change(app, async () => ({ registry: await ask() }));

/** Finds out what stands at the address that the person has entered. */
export function discoverServer(app: MobileCore): Promise<void> {
  return change(app, async () => {
    app.patch({ discovery: undefined });
    return {
      discovery: await getNativePlugin("ServerRegistry").discoverServer({ url: app.state.serverUrl }),
    };
  });
}

export function saveServer(app: MobileCore, discoveryId: string, displayName: string): Promise<void> {
  return change(app, async () => {
    const registry = await getNativePlugin("ServerRegistry").saveDiscoveredServer({
      discoveryId,
      displayName: displayName.trim() || undefined,
    });
    return { registry, discovery: undefined };
  });
}

export function selectServer(app: MobileCore, { serverId }: RegisteredServer): Promise<void> {
  return changeServers(app, () => getNativePlugin("ServerRegistry").selectServer({ serverId }));
}

/** Signs out of the server before the app forgets it; whoever cannot sign out keeps the server. */
export async function removeServer(app: MobileCore, server: RegisteredServer): Promise<void> {
  const { serverId, displayName, features } = server;
  const question = translate(
    initialLanguage(),
    `${displayName} 서버를 앱에서 제거할까요?`,
    `Remove ${displayName} from the app?`,
  );
  if (!confirm(question)) return;
  await changeServers(app, async () => {
    if (features.mobileTokenAuth) await getNativePlugin("MobileAuth").logout({ serverId });
    return getNativePlugin("ServerRegistry").removeServer({ serverId });
  });
}
