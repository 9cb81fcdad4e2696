import { useSlice } from "../core/context";

export function MainScreen() {
  const name = useSlice((state) => state.team.bootstrap.organization.name);
  return <main className="workspace">{name}</main>;
}
