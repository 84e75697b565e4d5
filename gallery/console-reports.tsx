/*
 * Lists what the simulated console has received, each report folded to one line of JSON that opens
 * to an indented copy. `toReversed` returns a new array, so the order of the value held by
 * `reports` stays as it was.
 */
import type { hostConsole } from '../simulators/console/page/console-host';

interface ConsoleReportsProps {
  reports: ReturnType<typeof hostConsole>;
}

/** What the simulated console around the gallery has been told, the newest first. */
export function ConsoleReports({ reports }: ConsoleReportsProps) {
  const told = reports.useValue();
  return (
    <details className="gallery-reports">
      <summary>What the console was told ({told.length})</summary>
      {told.toReversed().map(({ number, to, name, content }) => (
        <details key={number}>
          <summary className="gallery-report">
            {to}: {name} <code>{JSON.stringify(content)}</code>
          </summary>
          <pre>{JSON.stringify(content, null, 2)}</pre>
        </details>
      ))}
    </details>
  );
}
