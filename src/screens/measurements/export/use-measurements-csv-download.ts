/*
 * Reads a position's measurements page by page, newest first, turns them into CSV text and hands
 * that over to be saved as one file. Nothing is saved until the last page is in, so an abort or an
 * error on the way leaves no partial file. One abort controller for each try links the cancel
 * function and the unmount cleanup to the page loop, which checks the signal before a request and
 * after the last one.
 */
import { useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { parseAssetId } from '#src/model/identifiers';
import type { AssetRecord, PositionRecord } from '#src/model/records';
import type { Measurement } from '#src/model/wire-records';
import { saveTextFile } from '#src/platform/save-text-file';
import { listMeasurementsRequest } from '#src/service/requests/measurements';
import { sleep } from '#src/shared/sleep';
import { showWarning } from '#src/store/flash-messages';
import { currentSession } from '#src/store/session';
import { setLoading } from '#src/store/slices/loading';
import { useAppDispatch } from '#src/store/store';
import { csvFileBaseName, measurementsToCsv } from './measurements-csv';

const csvPageSize = 500;
const csvMaxPages = 20;
export const csvMaxMeasurements = csvMaxPages * csvPageSize;

/** Keeps a long download from being throttled by the service. */
const pauseBetweenPages = 1000;
/**
 * Pages 0 and 1 are requested at once and each later one waits a second, so a full download of 20
 * pages pauses 18 times.
 */
const pagesWithoutPause = 2;

/** Saves a position's newest measurements. A download that is cancelled or fails rejects, and saves nothing. */
export function useMeasurementsCsvDownload(position: PositionRecord, asset: AssetRecord) {
  const { t } = useTranslation();
  const { features } = useAppContext();
  const dispatch = useAppDispatch();
  const [isDownloading, setDownloading] = useState(false);
  const [hasFailed, setFailed] = useState(false);
  // A ref, so that the cleanup, which is set up once, still finds the controller of the latest
  // try.
  const running = useRef<AbortController>(undefined);
  // The Back button closes the dialog without asking it.
  useEffect(() => () => running.current?.abort(), []);

  async function downloadAllMeasurementsToCSV() {
    const paths = parseAssetId(position.Id);
    if (!paths) return;
    // An aborted signal stays aborted, so each try needs a controller of its own.
    running.current = new AbortController();
    const { signal } = running.current;
    setFailed(false);
    setDownloading(true);
    // Kept from the start, to tell at the end whether the loading count still belongs to the same
    // session.
    const session = currentSession();
    dispatch(setLoading(true));
    try {
      const { measurements, isCutOff } = await readNewestMeasurements(paths, signal);
      if (isCutOff) {
        void showWarning('measurement.csv.maxMeasurementsReached', {
          maxMeasurementsToDownload: csvMaxMeasurements.toLocaleString(),
        });
      }
      const name = csvFileBaseName(`${asset.DisplayName ?? ''}_${position.DisplayName ?? ''}`);
      saveTextFile(measurementsToCsv(measurements, features, t), `${name}.csv`, 'text/csv');
    } catch (error) {
      // An abort also arrives here as an error, but is not shown as a failure. Both are thrown on,
      // so that the caller does not take them for success.
      setFailed(!signal.aborted);
      throw error;
    } finally {
      setDownloading(false);
      // The end of a session has set the count back to 0.
      if (session === currentSession()) dispatch(setLoading(false));
    }
  }

  return {
    isDownloading,
    hasFailed,
    downloadAllMeasurementsToCSV,
    cancelDownload: () => running.current?.abort(),
  };
}

async function readNewestMeasurements(paths: { SitePath: string; AssetPath: string }, signal: AbortSignal) {
  const measurements: Measurement[] = [];
  let NextToken: string | undefined;
  for (let page = 0; page < csvMaxPages; page++) {
    if (page >= pagesWithoutPause) await sleep(pauseBetweenPages);
    // An abort during the pause has no request to stop, so it must be caught before the next one
    // is made.
    signal.throwIfAborted();
    const request = listMeasurementsRequest({
      ...paths,
      MaxResults: csvPageSize,
      Order: 'DESCENDING',
      NextToken,
    });
    // Replaced on each page, so that an abort cancels the request that is under way.
    signal.onabort = request.cancel;
    const { data } = await request.doRequest();
    measurements.push(...data.MeasurementList);
    NextToken = data.NextToken;
    if (!NextToken) break;
  }
  // The abort may come when the last answer is already in; without this check the file would still
  // be saved.
  signal.throwIfAborted();
  // A token left after the twentieth page means that older measurements were not read.
  return { measurements, isCutOff: Boolean(NextToken) };
}
