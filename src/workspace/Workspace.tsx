import { type ReactNode, useEffect, useState } from "react";
import { mayRestart } from "../conversation/drafts/start-drafts";
import { useWorkspaceLanguage, WorkspaceContext } from "../core/context";
import { Core } from "../core/core";
import { askAhead } from "../core/messages/open";
import type { WorkspaceProps } from "../core/props";
import { LanguageProvider } from "../language/LanguageProvider";
import { useUpdateRestartGuard } from "../lib/update-restart";
import { features } from "./features";
import { MainScreen } from "./MainScreen";
import { startWorkspace } from "./start";

/** Made once: what the root hands over anew reaches the screen through the state alone. */
const mainScreen = (
  <Language>
    <MainScreen />
  </Language>
);

/** Everybody reads the workspace in the language of their preferences. */
function Language({ children }: { children: ReactNode }) {
  return <LanguageProvider language={useWorkspaceLanguage()}>{children}</LanguageProvider>;
}

function openTeam(props: WorkspaceProps): Core {
  const core = new Core(props, features);
  askAhead(core);
  return core;
}

/** The signed-in screen of one team; another team gets another one. */
export function Workspace(props: WorkspaceProps) {
  const [core] = useState(() => openTeam(props));

  // Operations call the root's latest callbacks, whenever their answers arrive.
  useEffect(() => {
    const { branding, announcementBoard } = props;
    core.props = props;
    core.patch("site", { branding, announcementBoard });
  });
  useEffect(() => startWorkspace(core), [core]);
  useUpdateRestartGuard(() => mayRestart(core));

  return <WorkspaceContext value={core}>{mainScreen}</WorkspaceContext>;
}
