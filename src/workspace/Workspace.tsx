import { type ReactNode, useEffect, useState } from "react";
import { mayRestart } from "../conversation/drafts/drafts";
import { createActions } from "../core/actions";
import { useWorkspaceLanguage, WorkspaceContext } from "../core/context";
import { Core } from "../core/core";
import type { WorkspaceProps } from "../core/props";
import { changeAnnouncements } from "../core/team/site";
import { LanguageContext } from "../language/useTranslate";
import { useUpdateRestartGuard } from "../lib/update-restart";
import { MainScreen } from "./MainScreen";
import { startWorkspace } from "./start";

/** Made once: what the root hands over anew reaches the screen through the state alone. */
const mainScreen = (
  <Language>
    <MainScreen />
  </Language>
);

function Language({ children }: { children: ReactNode }) {
  return <LanguageContext value={useWorkspaceLanguage()}>{children}</LanguageContext>;
}

/** The signed-in screen of one team; another team gets another one. */
export function Workspace(props: WorkspaceProps) {
  const [workspace] = useState(() => {
    const core = new Core(props);
    return { core, actions: createActions(core) };
  });

  // Operations call the root's latest callbacks, whenever their answers arrive.
  useEffect(() => {
    const { branding, announcementBoard } = props;
    workspace.core.props = props;
    workspace.core.patch("site", (site) => ({
      branding,
      ...changeAnnouncements(site, { announcementBoard }),
    }));
  });
  useEffect(() => startWorkspace(workspace.core), [workspace]);
  useUpdateRestartGuard(() => mayRestart(workspace.core));

  return <WorkspaceContext value={workspace}>{mainScreen}</WorkspaceContext>;
}
