#pragma once

#include "Core/Rx/CompositeDisposable.h"
#include "Core/Rx/Observable.h"
#include "Core/Rx/Subject.h"

namespace Core::Rx {

/// Makes subjects and disposal groups for the classes that have it injected.
class IRxFacade {
public:
    virtual ~IRxFacade() = default;
    virtual Ref<ICompositeDisposable> CreateCompositeDisposable() = 0;
    template <class T> Ref<ISubject<T>> CreateSubject() { return Make<Subject<T>>(); }
};

class RxFacade : public IRxFacade {
public:
    Ref<ICompositeDisposable> CreateCompositeDisposable() override { return Make<CompositeDisposable>(); }
};

/// The streams of the program. Nothing works before Initialize, which the composition root calls first of
/// all.
class RxExtensions {
public:
    static void Initialize(Ref<IRxFacade> rx);
    static bool IsInitialized();
    /// Raises "RxExtensions is not initialized." until then.
    static void Check();

    static Ref<ICompositeDisposable> CreateCompositeDisposable();
    template <class T> static Ref<ISubject<T>> CreateSubject() {
        Check();
        return Make<Subject<T>>();
    }
};

/// Adds the disposable to the group and gives it back.
template <class D> D AddTo(D disposable, const Ref<ICompositeDisposable>& compositeDisposable) {
    if (!disposable) FailArgumentNull("disposable");
    compositeDisposable->Add(Ref<IDisposable>(disposable));
    return disposable;
}

} // namespace Core::Rx
