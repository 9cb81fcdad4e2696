import { useTranslate } from "../../../language/useTranslate";
import "./ServerList.css";
import type { RegisteredServer } from "../../../lib/native-plugins";
import { IconButton } from "../../../ui/IconButton";
import { Loading } from "../../../ui/Loading";
import { Tag } from "../../../ui/Tag";
import { useMobileCore, useMobileState } from "../context";
import { removeServer, selectServer } from "./registry";

/** The servers that the app knows, one of which is the active one. */
export function ServerList() {
  const t = useTranslate();
  const servers = useMobileState(({ registry }) => registry.servers);
  const registryLoading = useMobileState((state) => state.registryLoading);
  return (
    <section className="mobile-servers" aria-labelledby="mobile-servers-title">
      <h2 id="mobile-servers-title">
        {t("등록된 서버")} <span>{servers.length}</span>
      </h2>
      {registryLoading && <Loading text={t("서버 목록을 불러오는 중…")} />}
      {!registryLoading && servers.length === 0 && <p>{t("아직 등록된 서버가 없습니다.")}</p>}
      {servers.length > 0 && (
        <ul>
          {servers.map((server) => (
            <ServerRow key={server.serverId} server={server} />
          ))}
        </ul>
      )}
    </section>
  );
}

function ServerRow({ server }: { server: RegisteredServer }) {
  const t = useTranslate();
  const app = useMobileCore();
  const registryBusy = useMobileState((state) => state.registryBusy);
  const isActive = useMobileState(({ registry }) => registry.activeServerId === server.serverId);
  const { displayName, serverOrigin } = server;
  return (
    <li className="mobile-server" aria-current={isActive || undefined}>
      <button type="button" disabled={registryBusy} onClick={() => void selectServer(app, server)}>
        <span className="mobile-server-name">
          {displayName}
          <small>{serverOrigin}</small>
        </span>
        <Tag kind={isActive ? "accent" : "plain"}>{isActive ? t("선택됨", "Selected") : t("선택")}</Tag>
      </button>
      <IconButton
        icon="trash"
        label={t(`${displayName} 서버 제거`, `Remove ${displayName}`)}
        disabled={registryBusy}
        onClick={() => void removeServer(app, server)}
      />
    </li>
  );
}
