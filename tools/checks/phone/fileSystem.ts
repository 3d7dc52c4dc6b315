import * as fs from 'node:fs';
import {fileURLToPath, pathToFileURL} from 'node:url';

/** What is left of the phone's storage. */
export type Room = {bytes: number};

/** The native half of expo-file-system, on a real folder. Like the phone, it makes no folder unasked. */
export function pretendedFileSystem(folder: string, room: Room = {bytes: Infinity}) {
  class Entry {
    constructor(readonly uri: string) {}
    validatePath() {}
    get stats() {
      return fs.statSync(fileURLToPath(this.uri), {throwIfNoEntry: false});
    }
    delete() {
      const {size = 0} = this.stats ?? {};
      fs.rmSync(fileURLToPath(this.uri), {recursive: true});
      room.bytes += size;
    }
  }

  class FileSystemFile extends Entry {
    get exists() {
      return this.stats?.isFile() ?? false;
    }
    get size() {
      return this.stats?.size ?? 0;
    }
    async bytes() {
      return fs.readFileSync(fileURLToPath(this.uri));
    }
    writeSync(content: string | Uint8Array, options?: {encoding?: BufferEncoding}) {
      const bytes = typeof content === 'string' ? Buffer.from(content, options?.encoding) : content;
      room.bytes += this.size;
      const fitting = bytes.subarray(0, room.bytes);
      fs.writeFileSync(fileURLToPath(this.uri), fitting);
      room.bytes -= fitting.length;
      // For bytes, Android's half asks the system once, and passes over how many were taken.
      if (typeof content === 'string' && fitting.length < bytes.length) throw new Error('No space left on device');
    }
  }

  class FileSystemDirectory extends Entry {
    get exists() {
      return this.stats?.isDirectory() ?? false;
    }
    create(options?: {intermediates?: boolean}) {
      fs.mkdirSync(fileURLToPath(this.uri), {recursive: options?.intermediates});
    }
    listAsRecords() {
      const path = fileURLToPath(this.uri);
      return fs
        .readdirSync(path, {withFileTypes: true})
        .map((entry) => ({isDirectory: entry.isDirectory(), uri: pathToFileURL(`${path}/${entry.name}`).href}));
    }
  }

  return {
    FileSystemFile,
    FileSystemDirectory,
    documentDirectory: `${pathToFileURL(folder).href}/`,
    async downloadFileAsync(url: string, file: FileSystemFile) {
      file.writeSync(new Uint8Array(await (await fetch(url)).arrayBuffer()));
      return file.uri;
    },
  };
}
