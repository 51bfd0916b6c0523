# `make run` starts the program, `make test` runs every test, `make bench` the benchmarks.
# `make show NAMES="common/button prefabs/screens/titlescreen"` draws templates into build/show/.
SHELL := /bin/bash
PACKAGES := $(shell cat packages.txt)
SUDO := $(if $(filter 0,$(shell id -u)),,sudo)
# $(call BUILD,folder,type,target), one at a time. In a tree that was copied or moved, CMake has to begin anew.
BUILD = exec 9> $(1).lock; flock -n 9 || { echo "waiting for another build"; flock 9; }; \
	cmake $(if $(shell grep -LsxF "CMAKE_HOME_DIRECTORY:INTERNAL=$(CURDIR)" $(1)/CMakeCache.txt),--fresh) \
	-G Ninja -S "$(CURDIR)" -B "$(CURDIR)/$(1)" -DCMAKE_CXX_COMPILER=clang++-16 -DCMAKE_BUILD_TYPE=$(2) \
	> $(1).log || { cat $(1).log; exit 1; }; \
	cmake --build $(1) --target $(3)
TESTS ?= .
# Where the player is kept. When nobody is there to play, a new one comes, and he needn't learn.
PLACE = build$(if $(HEADLESS),/headless)

.PHONY: run friend test show bench packages format clean
.NOTPARALLEL:

run: packages
	@$(call BUILD,build/release,Release,game)
	@$(if $(HEADLESS),rm -rf $(PLACE) && MURBLE_DATA=$(PLACE)/data) HEADLESS=$(HEADLESS) \
		build/release/tools/game-service $(if $(HEADLESS),,--tutorial) $(SERVICE_OPTIONS) 0 build/release/content \
		content/matches.jsonc $(PLACE)/player.json -- build/release/murble-arena $(PROGRAM_OPTIONS)

# Another player on the service that `make run` has started.
friend:
	@port=$$(cat build/service.port 2> /dev/null); \
	(: < /dev/tcp/127.0.0.1/$$port) 2> /dev/null || { echo "begin with: make run"; exit 1; }; \
	HEADLESS=$(HEADLESS) MURBLE_DATA=$(PLACE)/friend MURBLE_SERVICE=http://127.0.0.1:$$port build/release/murble-arena

test: packages
	@$(call BUILD,build/test,Debug,all)
	@ctest --test-dir build/test --output-on-failure -j $$(nproc) -R '$(TESTS)'

show: packages
	@$(call BUILD,build/test,Debug,test.Show)
	@mkdir -p build/show && NAMES="$(NAMES)" build/test/tests/test.Show --gtest_brief=1

bench: packages
	@$(call BUILD,build/release,Release,benchmarks)
	@for program in build/release/bench/bench.*; do $$program --benchmark_min_time=0.05 || exit 1; done

packages:
	@mkdir -p build
	@missing=$$(for p in $(PACKAGES); do dpkg -s $$p > /dev/null 2>&1 || echo $$p; done); \
	[ -z "$$missing" ] && exit 0; \
	command -v apt-get > /dev/null || { echo "missing packages, and no apt-get to install them:" $$missing; exit 1; }; \
	[ -z "$(SUDO)" ] || command -v sudo > /dev/null || { echo "missing packages; run as root or install sudo:" $$missing; exit 1; }; \
	echo "installing" $$missing; \
	{ $(SUDO) apt-get update && $(SUDO) env DEBIAN_FRONTEND=noninteractive apt-get install -y --no-install-recommends $$missing; } \
		> build/packages.log 2>&1 || { tail -n 5 build/packages.log; echo "could not install" $$missing; exit 1; }

# Lays the code out as .clang-format says.
format: packages
	@find bench cmake source tests tools -name '*.cpp' -o -name '*.h' | xargs clang-format-16 -i

# All but the players.
clean:
	@[ ! -d build ] || find build/ -mindepth 1 -maxdepth 1 ! -name 'player*' ! -name 'friend*' -exec rm -rf {} +
