import {
  createAiSchedule,
  deleteAiSchedule,
  listAiSchedules,
  runAiScheduleNow,
  updateAiSchedule,
} from "../../../api/ai/schedules";
import { doOnce, type Making, removeOnce } from "../../../api/unanswered";
import type { AiSchedule, AiScheduleFields } from "../../../contracts/ai/schedules";
import { rebaseSchedule } from "./schedule-form";

/** Makes a task once, however many answers are lost: one that is there already is brought up to date. */
export async function makeSchedule(
  making: Making<AiSchedule>,
  form: AiScheduleFields,
  known: readonly AiSchedule[],
): Promise<AiSchedule> {
  const earlier = await making.findEarlier();
  if (earlier) return updateAiSchedule(earlier.id, form);
  return making.make(
    () => createAiSchedule(form),
    async () =>
      (await listAiSchedules()).find(
        ({ id, name, taskKind }) =>
          !known.some((one) => one.id === id) && name === form.name.trim() && taskKind === form.taskKind,
      ),
  );
}

/** Saves what was changed here, on top of what other devices have changed meanwhile. */
export async function changeSchedule(before: AiSchedule, form: AiScheduleFields): Promise<AiSchedule> {
  const newest = (await listAiSchedules()).find(({ id }) => id === before.id) ?? before;
  return updateAiSchedule(before.id, rebaseSchedule(before, form, newest));
}

/** Has a task run now, and not once more because nobody has said that it does. */
export async function runSchedule({ id, lastRunAt }: AiSchedule): Promise<void> {
  await doOnce<unknown>(
    () => runAiScheduleNow(id),
    async () => (await listAiSchedules()).find((one) => one.id === id && one.lastRunAt !== lastRunAt),
  );
}

export async function deleteSchedule({ id }: AiSchedule): Promise<void> {
  await removeOnce(
    () => deleteAiSchedule(id),
    async () => (await listAiSchedules()).every((one) => one.id !== id),
  );
}
