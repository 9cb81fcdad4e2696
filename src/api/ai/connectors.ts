import {
  AuthorizationUrl,
  ConnectorFolderPage,
  ConnectorSyncRoot,
  ConnectorSyncRootList,
  ExternalConnectionList,
  type ExternalConnectorKind,
} from "../../contracts/ai/connectors";
import { get, post, send, url } from "../request";

export const listAiConnectorAccounts = async () =>
  (await get(ExternalConnectionList, "/api/v1/ai/connectors/accounts")).connections;

/** Answers with the address of the provider's consent page. */
export const startAiConnectorOauth = async (connector: ExternalConnectorKind) =>
  (await post(AuthorizationUrl, url`/api/v1/ai/connectors/${connector}/oauth/start`)).authorizationUrl;

/** Lets the assistant read a Gmail account that is already linked for personal mail. */
export const connectAiGmailMailbox = (accountId: string) =>
  send("POST", "/api/v1/ai/connectors/gmail/mailbox", { accountId });

export const listAiConnectorFolders = async (connector: ExternalConnectorKind, search: string) => {
  const path = url`/api/v1/ai/connectors/${connector}/folders`;
  return (await get(ConnectorFolderPage, path, { query: { q: search } })).folders;
};

export const listAiConnectorRoots = async (connector: ExternalConnectorKind) =>
  (await get(ConnectorSyncRootList, url`/api/v1/ai/connectors/${connector}/roots`)).roots;

/** Has a folder indexed; without a number of days the server takes its own. */
export const createAiConnectorRoot = (
  connector: ExternalConnectorKind,
  folderId: string,
  windowDays?: number,
) =>
  post(ConnectorSyncRoot, url`/api/v1/ai/connectors/${connector}/roots`, {
    folderId,
    windowDays: windowDays || undefined,
  });

export const syncAiConnectorRoot = (connector: ExternalConnectorKind, rootId: string) =>
  send("POST", url`/api/v1/ai/connectors/${connector}/roots/${rootId}/sync`);

export const deleteAiConnectorRoot = (connector: ExternalConnectorKind, rootId: string) =>
  send("DELETE", url`/api/v1/ai/connectors/${connector}/roots/${rootId}`);

/** Disconnects the service and deletes what was indexed from it. */
export const deleteAiConnector = (connector: ExternalConnectorKind) =>
  send("DELETE", url`/api/v1/ai/connectors/${connector}`);
